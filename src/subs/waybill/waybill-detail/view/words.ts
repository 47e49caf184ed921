import type { WaybillDetail, WaybillDriver } from '@/api/waybills/waybills'
import { getCarTypeLabel } from '@/features/waybills/model/dictionaries'
import { formatEstimatedArrival } from '@/features/waybills/model/labels'
import { asText } from '@/utils/text'
import { UnitConverter } from '@/utils/units'

const ifNumber = (value: unknown, write: (number: number) => string) =>
  asText(value) && Number.isFinite(Number(value)) ? write(Number(value)) : '-'

export const yuan = (amount?: number | string | null) => `${amount ?? 0}元`

export const rateText = (percent: unknown) => ifNumber(percent, rate => `${rate}%`)

export const distanceText = (metres: unknown) =>
  ifNumber(metres, distance => `${UnitConverter.distanceForDisplay(distance)}KM`)

/** Such as "长13米/高栏". */
export function vehicleText(vehicle?: WaybillDriver) {
  const length = ifNumber(vehicle?.vehicleLength, mm => `长${UnitConverter.lengthForDisplay(mm)}米`)
  return `${length}/${getCarTypeLabel(vehicle?.vehicleType) || '-'}`
}

export const arrivalText = (waybill: WaybillDetail) =>
  formatEstimatedArrival(
    waybill.estArrivedDate ||
      (waybill.waybillExtendDTO ?? waybill.waybillExtend)?.estArrivedDate ||
      waybill.estArriveDate,
  )
