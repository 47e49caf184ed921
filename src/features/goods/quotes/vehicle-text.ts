import type { DictItem } from '@/api/platform/dictionaries'
import { UnitConverter } from '@/utils/units'
import { labelOf } from '../labels'

export const CAR_TYPES = 'car_type'

/** "3/17500" as people say it: "平板/17.50米". What can't be read stays as it is. */
export function formatVehicleTypeLength(text: string | undefined, carTypes: DictItem[]) {
  const parts = text?.split('/') ?? []
  if (parts.length !== 2) return text ?? ''
  const [type, millimetres] = parts
  const metres = UnitConverter.lengthForDisplay(millimetres ? Number(millimetres) : NaN)
  return `${labelOf(carTypes, type) || type}/${Number.isNaN(metres) ? millimetres : `${metres.toFixed(2)}米`}`
}
