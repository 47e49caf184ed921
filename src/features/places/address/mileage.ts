import { Big } from 'big.js'
import { asText } from '@/utils/text'

const isNumber = (text: string) => /^-?(\d+\.?\d*|\.\d+)(e-?\d+)?$/i.test(text)

/** 12345 → "12.345". What is no number stays as it is. */
export function metresToKmText(metres: unknown) {
  const text = asText(metres)
  return isNumber(text) ? Big(text).div(1000).round(3).toFixed() : text
}

/** "1.5" → 1500. What is no number stays as it is. */
export function kmTextToMetres(kilometres: unknown): number | string {
  const text = asText(kilometres)
  return isNumber(text) ? Big(text).times(1000).round().toNumber() : text
}

/** The complaint about a line's mileage in km; undefined when it is good. */
export function validateLineMileage(kilometres: string, { required = true } = {}) {
  const text = kilometres.trim()
  if (!text) return required ? '请输入线路里程' : undefined
  return /^\d{1,5}(\.\d{1,3})?$/.test(text) ? undefined : '请输入0-99999.999范围内的数值，最多3位小数'
}
