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
  return isWithin(next, { max, decimals, refusesZero }) ? next : text
}

/** The number that has been typed on a pad, once its user is done. A point that nothing follows says nothing. */
export const readPad = (text: string) => text.replace(/^0?\.$|\.$/, '')

/** Whether a number may stand in a field with these limits. */
export function isWithin(number: string, { max, decimals, refusesZero }: DecimalLimits) {
  const places = number.split('.')[1]?.length
  /** No further digit can raise it. */
  const isZero = number !== '' && !Number(number) && (places ?? decimals) >= decimals
  return Number(number) <= max && (places ?? 0) <= decimals && !(refusesZero && isZero)
}
