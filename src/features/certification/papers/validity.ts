import dayjs from 'dayjs'
import { DAY, formatDate, normalizeDateText, toTimestamp } from '@/utils/dates'
import type { Rule } from '@/utils/rules'

const LONG_TERM = '11'
const FIXED_TERM = '21'

/** The platform and the recognition say it in several ways. */
export const isLongTermValue = (value: unknown) => ['true', LONG_TERM, '长期'].includes(String(value))

/** A day as the forms keep it, "YYYY-MM-DD", from whatever a record or a paper says; '' for what is none. */
export const dayOf = (value: string | number | undefined) =>
  formatDate(typeof value === 'string' ? normalizeDateText(value) : value, DAY)

/** How long a paper is valid. One without an end keeps no last day. */
export interface Validity {
  validEndDate: string
  isLongTerm: boolean
}

export function validityOf(end: string | number | undefined, longTerm: unknown): Validity {
  const isLongTerm = isLongTermValue(longTerm) || isLongTermValue(end)
  return { isLongTerm, validEndDate: isLongTerm ? '' : dayOf(end) }
}

export const toLongTermCode = ({ isLongTerm }: Pick<Validity, 'isLongTerm'>) =>
  isLongTerm ? LONG_TERM : FIXED_TERM

export const validityText = ({ isLongTerm, validEndDate }: Partial<Validity>) =>
  isLongTerm ? '长期' : validEndDate

const EXPIRING_DAYS = 31

/** Of a licence or an ID card; one without an end date is valid. */
export function getValidityState(
  endDate: string | number | null | undefined,
): 'expired' | 'expiring' | 'valid' {
  const end = toTimestamp(endDate)
  const today = dayjs().startOf('day')
  if (end === 0) return 'valid'
  if (end < today.valueOf()) return 'expired'
  return end < today.add(EXPIRING_DAYS, 'day').valueOf() ? 'expiring' : 'valid'
}

export const validityRules = (whenMissing: string, whenExpired: string): Rule<Validity>[] => [
  [paper => !paper.isLongTerm && !paper.validEndDate, whenMissing],
  [paper => !paper.isLongTerm && getValidityState(paper.validEndDate) === 'expired', whenExpired],
]
