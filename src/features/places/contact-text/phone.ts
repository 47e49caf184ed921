import { VALIDATION_PATTERNS } from '@/utils/validation'
import { everywhere, pattern, tidy } from './words'

/** The eleven digits, and where the number stood with its separators and country code. */
export interface PhoneHit {
  phone: string
  start: number
  end: number
}

const GAP = '[\\s\\-()]*'
const MOBILE = `1[3-9](?:${GAP}\\d){9}`
const SPELLINGS = [pattern`\+86${GAP}${MOBILE}`, pattern`86${GAP}${MOBILE}(?!\d)`, pattern`${MOBILE}`].map(
  everywhere,
)

/** The first mobile number of the text. */
export const findMobileNumber = (text: string): PhoneHit | undefined =>
  SPELLINGS.flatMap(spelling => [...text.matchAll(spelling)])
    .map(({ 0: raw, index }) => ({
      phone: raw.replace(/\D/g, '').slice(-11),
      start: index,
      end: index + raw.length,
    }))
    // The country code doesn't begin within a longer number.
    .filter(
      ({ phone, start }) => VALIDATION_PATTERNS.phone.test(phone) && !/^\d86/.test(text.slice(start - 1)),
    )
    .sort((one, other) => one.start - other.start)[0]

export const withoutPhone = (text: string, { start, end }: PhoneHit) =>
  `${text.slice(0, start)} ${text.slice(end)}`

export const stripTrailingPhoneLabel = (text: string) =>
  tidy(tidy(text).replace(/(?:联系电话|联系手机|联系方式|座机|电话|手机|tel)[:：]?\s*$/i, ''))
