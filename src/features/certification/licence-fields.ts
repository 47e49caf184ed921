import dayjs from 'dayjs'
import { parseDateToTimestamp } from '@/utils/dates'
import { asText } from '@/utils/text'

/** The earliest day that a validity date can be set to: the one on which the app was started. */
export const certificationMinDate = Date.now()

const EXPIRING_DAYS = 31

/** Of a licence or an ID card; one without an end date is valid. */
export function getValidityState(
  endDate: string | number | null | undefined,
): 'expired' | 'expiring' | 'valid' {
  const end = parseDateToTimestamp(endDate)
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

/** The server gives 5 % as 0.05 or as 5. */
export function formatRatePercent(rate: string | number | null | undefined): string {
  const text = asText(rate)
  const value = Number(text)
  if (!text) return '-'
  if (!Number.isFinite(value)) return text
  return value > 0 && value <= 1 ? `${(value * 100).toFixed(2)}%` : `${value}%`
}
