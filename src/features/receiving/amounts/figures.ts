import { Big } from 'big.js'
import { asText } from '@/utils/text'

export const parseNumberOrNull = (value: unknown) =>
  asText(value) && Number.isFinite(Number(value)) ? Number(value) : null

export const parseNumberOrZero = (value: unknown) => parseNumberOrNull(value) ?? 0

/** '' for what is no number. */
export function formatFixed(value: unknown, digits = 2) {
  const number = parseNumberOrNull(value)
  return number === null ? '' : Big(number).toFixed(digits)
}

/** A weight: with two decimals, or with four where two aren't enough. */
export const formatFixedAuto = (value: unknown) => formatFixed(value, /\.\d{3}/.test(asText(value)) ? 4 : 2)

/** What adds to a sum carries its plus. */
export const formatSigned = (amount: Big) => (amount.gt(0) ? '+' : '') + formatFixed(amount.toNumber())
