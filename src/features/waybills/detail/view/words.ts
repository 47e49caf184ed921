import type { WaybillDetail } from '@/api/waybills/waybills'
import { formatFigure, mmToMetres } from '@/utils/figures'
import { textOr } from '@/utils/text'
import { viewed } from '../../model/consigned'
import { getCarTypeLabel } from '../../model/dictionaries'
import { formatEstimatedArrival } from '../../model/labels'

export const rateText = (percent: unknown) => formatFigure(percent, { unit: '%', missing: '-' })

/** Such as "长13米/高栏". */
export function vehicleText(waybill: WaybillDetail) {
  const { vehicleLength, vehicleType } = waybill.vehicleInfoDTO ?? {}
  const metres = mmToMetres(viewed(waybill, 'vehicleLength', vehicleLength))
  return `${metres === undefined ? '-' : `长${metres}米`}/${textOr(viewed(waybill, 'vehicleType', getCarTypeLabel(vehicleType)))}`
}

export const arrivalText = (waybill: WaybillDetail) =>
  formatEstimatedArrival(
    waybill.estArrivedDate ||
      (waybill.waybillExtendDTO ?? waybill.waybillExtend)?.estArrivedDate ||
      waybill.estArriveDate,
  )
