import dayjs from 'dayjs'
import { toTimestamp } from '@/utils/dates'

/** The earliest day that a validity date can be set to: the one on which the app was started. */
export const certificationMinDate = Date.now()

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

/** The digits of a recognised permit number, which may be full-width. */
export const normalizeLicenseDigits = (text: string | null | undefined) =>
  (text ?? '')
    .replace(/[０-９]/g, digit => String.fromCharCode(digit.charCodeAt(0) - 0xfee0))
    .replace(/\D/g, '')
