/*
 * Formats numbers for charts and picks round steps for an axis. The axis and signed forms build on
 * the plain one, so all share its grouping and its limit of two decimals.
 */
import { numberOf } from '@/utils/figures'

const GROUPED = new Intl.NumberFormat('en-US', { maximumFractionDigits: 2 })

/** "1,234.5"; "-" for what is no number. */
export function formatChartNumber(value: unknown) {
  const number = numberOf(value)
  // A small negative such as -0.001 rounds to "-0", which is written as "0".
  return number === undefined ? '-' : GROUPED.format(number).replace(/^-0$/, '0')
}

export function formatAxisNumber(value: number) {
  if (Math.abs(value) >= 1e8) return `${formatChartNumber(value / 1e8)}亿`
  return Math.abs(value) >= 1e4 ? `${formatChartNumber(value / 1e4)}万` : formatChartNumber(value)
}

export const formatSignedNumber = (value: number) => (value > 0 ? '+' : '') + formatChartNumber(value)

export const percentOf = (value: number, total: number) => (total ? (value / total) * 100 : 0).toFixed(1)

/** Round values from 0 on. The last may lie below the maximum. */
export function niceTicks(max: number, count = 4) {
  if (!(max > 0)) return [0]
  const rawStep = max / count
  const magnitude = 10 ** Math.floor(Math.log10(rawStep))
  // For a maximum of 90 the raw step is 22.5 and the magnitude 10; 2.5 is the first factor not
  // below 2.25, which gives 0, 25, 50 and 75.
  const step = magnitude * ([1, 2, 2.5, 5].find(factor => factor >= rawStep / magnitude) ?? 10)
  return Array.from({ length: Math.floor(max / step + 1e-6) + 1 }, (_, index) =>
    Number((index * step).toFixed(6)),
  )
}
