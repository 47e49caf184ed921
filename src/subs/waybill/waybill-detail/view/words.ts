/*
 * Puts figures of the waybill detail into words, with '-' where a rate or a vehicle's length is
 * missing.
 */
import type { WaybillDetail, WaybillDriver } from '@/api/waybills/waybills'
import { getCarTypeLabel } from '@/features/waybills/model/dictionaries'
import { formatEstimatedArrival } from '@/features/waybills/model/labels'
import { formatFigure, mmToMetres } from '@/utils/figures'
import { textOr } from '@/utils/text'

export const rateText = (percent: unknown) => formatFigure(percent, { unit: '%', missing: '-' })

/** Such as "长13米/高栏". */
export function vehicleText(vehicle?: WaybillDriver) {
  const metres = mmToMetres(vehicle?.vehicleLength)
  return `${metres === undefined ? '-' : `长${metres}米`}/${textOr(getCarTypeLabel(vehicle?.vehicleType))}`
}

/**
 * The first date that isn't empty wins. waybillExtend is read only where waybillExtendDTO is null
 * or undefined, not where the latter merely lacks the date.
 */
export const arrivalText = (waybill: WaybillDetail) =>
  formatEstimatedArrival(
    waybill.estArrivedDate ||
      (waybill.waybillExtendDTO ?? waybill.waybillExtend)?.estArrivedDate ||
      waybill.estArriveDate,
  )
