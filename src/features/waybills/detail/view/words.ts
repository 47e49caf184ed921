/*
 * Puts single facts of a waybill into short texts: a rate, the vehicle and the expected arrival.
 */
import type { WaybillDetail } from '@/api/waybills/waybills'
import { formatFigure, mmToMetres } from '@/utils/figures'
import { textOr } from '@/utils/text'
import { isConsigned, mayView } from '../../model/consigned'
import { getCarTypeLabel } from '../../model/dictionaries'
import { formatEstimatedArrival } from '../../model/labels'

export const rateText = (percent: unknown) => formatFigure(percent, { unit: '%', missing: '-' })

/** Such as "长13米/高栏". */
export function vehicleText(waybill: WaybillDetail) {
  const { vehicleLength, vehicleType } = waybill.vehicleInfoDTO ?? {}
  // A length that may not be seen becomes undefined like one that can't be converted, so neither
  // ends up in the text as a number.
  const metres = mayView(waybill, 'vehicleLength') ? mmToMetres(vehicleLength) : undefined
  const length = metres === undefined ? '' : `长${metres}米`
  const type = mayView(waybill, 'vehicleType') ? getCarTypeLabel(vehicleType) : ''
  if (isConsigned(waybill)) return length + (type ? `/${type}` : '-')
  return `${textOr(length)}/${textOr(type)}`
}

/**
 * An empty date falls through to the next source. The extension is chosen before its date is read:
 * once waybillExtendDTO exists, waybillExtend isn't consulted, even if the former has no date.
 */
export const arrivalText = (waybill: WaybillDetail) =>
  formatEstimatedArrival(
    waybill.estArrivedDate ||
      (waybill.waybillExtendDTO ?? waybill.waybillExtend)?.estArrivedDate ||
      waybill.estArriveDate,
  )
