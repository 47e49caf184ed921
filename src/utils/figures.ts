// Numbers as the platform sends them and as people read them. What is missing is never 0.
import { Big } from 'big.js'
import { asText } from './text'

/** Undefined for what is blank or no number. */
export function numberOf(value: unknown) {
  const text = asText(value)
  return text && Number.isFinite(Number(text)) ? Number(text) : undefined
}

/** The same, to calculate with. */
export function decimalOf(value: unknown) {
  const number = numberOf(value)
  return number === undefined ? undefined : Big(number)
}

export interface FigureForm {
  /** Exactly so many places after the point; without it, as many as the number has. */
  decimals?: number
  /** Stands behind the number. */
  unit?: string
  /** Stands for what is no number; '' without it. */
  missing?: string
}

export function formatFigure(value: unknown, { decimals, unit = '', missing = '' }: FigureForm = {}) {
  const number = decimalOf(value)
  return number ? number.toFixed(decimals) + unit : missing
}

/** "1579.40元". `{ unit: '' }` leaves the word out, `AS_SENT` the added zeros. */
export const yuan = (amount: unknown, form: FigureForm = {}) =>
  formatFigure(amount, { decimals: 2, unit: '元', ...form })

/** With as many places as the platform has sent. */
export const AS_SENT: FigureForm = { decimals: undefined }

/** The server gives 5 % as 0.05 or as 5. */
export function formatRatePercent(rate: unknown) {
  const value = decimalOf(rate)
  if (!value) return asText(rate) || '-'
  return value.gt(0) && value.lte(1) ? `${value.times(100).toFixed(2)}%` : `${value}%`
}

// The platform keeps millimetres, metres and kilograms; people read metres, kilometres and tonnes.
const scaled =
  (factor: string, usualDecimals: number) =>
  (value: unknown, { decimals = usualDecimals } = {}) =>
    decimalOf(value)?.times(factor).round(decimals).toNumber()

export const kgToTonnes = scaled('0.001', 6)
export const tonnesToKg = scaled('1000', 3)
export const metresToKm = scaled('0.001', 2)
export const kmToMetres = scaled('1000', 0)
export const mmToMetres = scaled('0.001', 2)

/** The size of a difference in tonnes, cut after four decimals; '' for none. */
export function truncateTon4(tonnes: unknown) {
  // A difference of binary fractions may fall just short of what it stands for.
  const size = decimalOf(tonnes)?.abs().round(12).round(4, Big.roundDown)
  return size?.gt(0) ? size.toFixed() : ''
}
