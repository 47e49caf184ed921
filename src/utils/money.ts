import { Big } from 'big.js'
import { asText } from './text'

/** With two decimals; what is no number counts as nothing. */
export const formatYuan = (amount: unknown) =>
  new Big(Number.isFinite(Number(amount)) ? Number(amount) : 0).toFixed(2)

/** The server gives 5 % as 0.05 or as 5. */
export function formatRatePercent(rate: string | number | null | undefined): string {
  const text = asText(rate)
  const value = Number(text)
  if (!text) return '-'
  if (!Number.isFinite(value)) return text
  return value > 0 && value <= 1 ? `${(value * 100).toFixed(2)}%` : `${value}%`
}
