import { readTypedNumber } from '@/utils/typed-number'

export interface DecimalLimits {
  max: number
  /** Places after the point; 0 for whole numbers. */
  decimals: number
  /** No key may complete a zero: an amount below one starts with the point. */
  refusesZero?: boolean
}

/** A number's text after one more key: a digit, "." or "Backspace". A key that would break the limits changes nothing. */
export function pressKey(text: string, key: string, { max, decimals, refusesZero }: DecimalLimits) {
  if (key === 'Backspace') return text.slice(0, -1)
  const fraction = text.split('.')[1]
  if (key === '.') return decimals && fraction === undefined && Number(text) < max ? `${text || 0}.` : text
  if (!/^\d$/.test(key) || (fraction !== undefined && fraction.length >= decimals)) return text
  const next = text === '0' ? key : text + key
  const isZero = !Number(next) && (fraction === undefined || fraction.length + 1 === decimals)
  return Number(next) > max || (refusesZero && isZero) ? text : next
}

/** A number's text, as far as it lies within the limits. Any other text stays as it is. */
export function limitDecimal(typed: string, limits: DecimalLimits) {
  const number = readTypedNumber(typed)
  if (number === undefined) return typed
  // "12.5" as a whole number is 12, not 125.
  const wanted = limits.decimals ? number : number.split('.')[0]!
  return [...wanted].reduce((text, key) => pressKey(text, key, limits), '')
}
