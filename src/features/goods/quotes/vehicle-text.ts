import type { DictItem } from '@/api/platform/dictionaries'
import { labelOf } from '@/features/platform/dictionaries'
import { formatFigure, mmToMetres } from '@/utils/figures'

export const CAR_TYPES = 'car_type'

/** "3/17500" as people say it: "平板/17.50米". What can't be read stays as it is. */
export function formatVehicleTypeLength(text: string | undefined, carTypes: DictItem[]) {
  const parts = text?.split('/') ?? []
  if (parts.length !== 2) return text ?? ''
  const [type, millimetres] = parts
  const length = formatFigure(mmToMetres(millimetres), { decimals: 2, unit: '米', missing: millimetres })
  return `${labelOf(carTypes, type) || type}/${length}`
}
