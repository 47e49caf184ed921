// The words of a waybill's card.
import type { WaybillDriver, WaybillPlace } from '@/api/waybills/waybill-types'
import type { Tone } from '@/configs/codes'
import { WaybillStatus } from '@/configs/trade-codes'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { DAY_AND_CLOCK, formatDate } from '@/utils/dates'
import { formatFigure, kgToTonnes, mmToMetres } from '@/utils/figures'
import { asText, truncateText } from '@/utils/text'
import { getCarTypeLabel } from '../model/dictionaries'
import {
  isActualCarrierType,
  isClctInvoiceWaybill,
  isFullProcessWaybill,
  isInsured,
  isSpecialInvoiceWaybill,
  isTmsWaybill,
} from '../model/kinds'
import {
  formatEstimatedArrival,
  getEnquiryTypeLabel,
  getEntrustTypeLabel,
  getGoodsSourceScopeLabel,
  getInvoiceTypeLabel,
  getTmsFlagLabel,
} from '../model/labels'
import { getGoodsSourceService, hasStatus, type WaybillRecord } from '../model/readers'

const LONGEST_PLACE = 6

export function routeEnds(waybill: WaybillRecord) {
  const end = (place?: WaybillPlace, time?: string, kilograms?: number) => {
    const region = [place?.cityName, place?.areaName].filter(Boolean).join(' ')
    return {
      place: truncateText(region || (isTmsWaybill(waybill) ? asText(place?.shortName) : ''), LONGEST_PLACE),
      time: formatDate(time, DAY_AND_CLOCK),
      tonnes: kilograms ? kgToTonnes(kilograms) : undefined,
    }
  }
  return [
    end(waybill.departureAddress, waybill.loadShowTime, waybill.loadWeight),
    end(waybill.destinationAddress, waybill.unLoadShowTime, waybill.unloadWeight),
  ]
}

export const waybillTags = (waybill: WaybillRecord): { text: string | false; tone?: Tone }[] => [
  {
    text: asText(waybill.enquiryType) && getEnquiryTypeLabel(waybill.enquiryType),
    tone: enquiryTone(waybill.enquiryType),
  },
  { text: getInvoiceTypeLabel(waybill.invoiceType) },
  { text: getEntrustTypeLabel(waybill.entrustType) },
  { text: getGoodsSourceScopeLabel(getGoodsSourceService(waybill)) },
  { text: getTmsFlagLabel(waybill.tmsFlag) },
  { text: isClctInvoiceWaybill(waybill) && '司机成本票' },
  { text: isFullProcessWaybill(waybill) && '全流程' },
  { text: isActualCarrierType(waybill.carrierType) && '实际承运' },
  { text: isInsured(waybill) && '货物投保' },
]

export const driverBadge = ({ driverType }: WaybillDriver) =>
  ({ '10': '平台', '20': '自有' })[asText(driverType)] ?? '熟车'

export const vehicleLine = ({ vehicleLength, vehicleType }: WaybillDriver) =>
  [vehicleLength && `${mmToMetres(vehicleLength)}米`, getCarTypeLabel(vehicleType)].filter(Boolean).join('/')

export const arrivalLine = (waybill: WaybillRecord) =>
  isSpecialInvoiceWaybill(waybill) && hasStatus(waybill, WaybillStatus.LOADED)
    ? formatEstimatedArrival(waybill.estArriveDate)
    : ''

export const discountLine = ({ freightDiscountAmount, freightActualAmount }: WaybillRecord) =>
  Number(freightDiscountAmount)
    ? `（优惠券折扣${freightDiscountAmount}，￥${formatFigure(freightActualAmount, { missing: '--' })}）`
    : ''
