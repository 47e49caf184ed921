import { metresToKm } from '@/utils/figures'
import { asText } from '@/utils/text'

/** For a field: 12345 → "12.345". What is no number stays as it is. */
export const metresToKmText = (metres: unknown) => asText(metresToKm(metres, { decimals: 3 }) ?? metres)

/** The complaint about a line's mileage in km; undefined when it is good. */
export function validateLineMileage(kilometres: string, { required = true } = {}) {
  const text = kilometres.trim()
  if (!text) return required ? '请输入线路里程' : undefined
  return /^\d{1,5}(\.\d{1,3})?$/.test(text) ? undefined : '请输入0-99999.999范围内的数值，最多3位小数'
}
