export interface DecimalLimits {
  max: number
  /** Places after the point; 0 for whole numbers. */
  decimals: number
  /** 0 can't be typed: an amount below 1 begins with the point. */
  refusesZero?: boolean
}

/** A number's text after one more key: a digit, "." or "Backspace". A key that would break the limits changes nothing. */
export function pressKey(text: string, key: string, { max, decimals, refusesZero }: DecimalLimits) {
  if (key === 'Backspace') return text.slice(0, -1)
  const fraction = text.split('.')[1]
  if (key === '.') return decimals && fraction === undefined && Number(text) < max ? `${text || 0}.` : text
  if (!/^\d$/.test(key) || (fraction !== undefined && fraction.length >= decimals)) return text
  const next = text === '0' ? key : text + key
  return isWithin(next, { max, decimals, refusesZero }) ? next : text
}

/** The number typed on a pad, once the user is done. A point without digits behind it is dropped. */
export const readPad = (text: string) => text.replace(/^0?\.$|\.$/, '')

/** Whether a number may stand in a field with these limits. */
export function isWithin(number: string, { max, decimals, refusesZero }: DecimalLimits) {
  const places = number.split('.')[1]?.length
  /** A zero that no further decimal can raise. */
  const isZero = number !== '' && !Number(number) && (places ?? decimals) >= decimals
  return Number(number) <= max && (places ?? 0) <= decimals && !(refusesZero && isZero)
}
