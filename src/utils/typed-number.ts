/** An amount with or without places after the point, or a row of digits such as a phone number or a code. */
export type NumberKind = 'decimal' | 'whole' | 'digits'

/**
 * What was typed or pasted, in plain digits: Chinese keyboards give "。" for the point, and full-width digits.
 * Undefined for any other text, since its digits, joined, are a number that nobody meant.
 */
export function readTypedNumber(typed: string, kind: NumberKind = 'decimal') {
  const text = typed
    .replace(/[０-９．－]/g, character => character.normalize('NFKC'))
    .replace(/[。｡]/g, '.')
    .trim()
  // A phone number is often written in groups.
  if (kind === 'digits') return /^[\d\s-]*$/.test(text) ? text.replace(/\D/g, '') : undefined
  return /^\d*\.?\d*$/.test(text) ? text : undefined
}
