// What a typed or pasted text means.

/** Phones put these around a number that is copied, so that it reads from left to right. */
const UNSEEN_MARKS = /[\u200B\u200E\u200F\u202A-\u202E\u2060\u2066-\u2069\uFEFF]/g

export const readText = (typed: string) => typed.replace(UNSEEN_MARKS, '').trim()

/** Without line breaks, as where a field has only one line. */
export const readLine = (typed: string) => readText(typed).replace(/\s*[\r\n]\s*/g, '')

/** Chinese keyboards give "。" for the point, and full-width digits. */
export const inAscii = (typed: string) =>
  readText(typed)
    .replace(/[０-９．，]/g, character => character.normalize('NFKC'))
    .replace(/[。｡]/g, '.')

const THOUSANDS = /^[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/

/** '' for a text without a digit; undefined for one that is no number, such as "1.5.2". */
export function readDecimal(typed: string) {
  const text = inAscii(typed)
  const number = THOUSANDS.test(text) ? text.replaceAll(',', '') : text
  if (!/^\d*\.?\d*$/.test(number)) return undefined
  const [whole = '', fraction] = number.split('.')
  if (!whole && !fraction) return ''
  return (whole.replace(/^0+(?=\d)/, '') || '0') + (fraction ? `.${fraction}` : '')
}

/** A code or a number in groups, such as a company's or a bank card's. */
export const withoutBlanks = (typed: string) => readText(typed).replace(/\s/g, '')

/** A row of digits, as it stands in a message: "验证码：12 34-56". */
export const readDigits = (typed: string) => inAscii(typed).replace(/\D/g, '')

/** A phone number without the country that all of them are in. */
export const readPhone = (typed: string) => readDigits(typed).replace(/^(00)?86(?=1)/, '')

/** What may be a phone number, such as a login name, however another app has written it. */
export function readPhoneOrText(typed: string) {
  const text = readText(typed)
  const number = text.replace(/^\+86|[\s-]/g, '')
  return /^1\d{10}$/.test(number) ? number : text
}

/** What is searched for. A plate is found as our cards show it. */
export const readSearch = (typed: string) =>
  readPhoneOrText(typed).replace(/^(.?[a-z])[·•](?=[a-z\d])/i, '$1')
