// The words of a waybill's card.
import type { WaybillDriver, WaybillPlace } from '@/api/waybills/waybill-types'
import type { Tone } from '@/configs/codes'
import { WaybillStatus } from '@/configs/trade-codes'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { DAY_AND_CLOCK, formatDate } from '@/utils/dates'
import { formatFigure, kgToTonnes, mmToMetres } from '@/utils/figures'
import { asText, joined, textOr, truncateText } from '@/utils/text'
import { isConsigned, mayView, viewableFieldText, viewed } from '../model/consigned'
import { getCarTypeLabel, getWaybillStatusLabel } from '../model/dictionaries'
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
  getWaybillStatusTone,
} from '../model/labels'
import { getGoodsSourceService, getWaybillStatusCode, hasStatus, type WaybillRecord } from '../model/readers'

/**
 * The limit for a place's name on the card, applied after city and district are joined.
 */
const LONGEST_PLACE = 6

/**
 * The fields a consignor must be allowed to see for each end. A place needs both of its fields, so
 * hiding either the address or the short name turns it into a dash.
 */
const END_FIELDS = {
  load: { place: ['departureAddress', 'departureShortName'], time: 'loadTime' },
  unload: { place: ['destinationAddressDetail', 'destinationShortName'], time: 'unloadTime' },
} as const

export function routeEnds(waybill: WaybillRecord) {
  // Builds one end of the route; loading and unloading differ just in the fields that govern what
  // may be seen and in the values passed in.
  const end = (side: keyof typeof END_FIELDS, place?: WaybillPlace, time?: string, kilograms?: number) => {
    // A missing city or district leaves no stray space. If both are missing, a TMS waybill falls
    // back on the place's short name and others show an empty name.
    const region = [place?.cityName, place?.areaName].filter(Boolean).join(' ')
    const name = truncateText(
      region || (isTmsWaybill(waybill) ? asText(place?.shortName) : ''),
      LONGEST_PLACE,
    )
    // The weight is never given for a consigned waybill, and a weight of 0 counts as not known.
    return {
      place: END_FIELDS[side].place.every(field => mayView(waybill, field)) ? name : '-',
      time: viewed(waybill, END_FIELDS[side].time, formatDate(time, DAY_AND_CLOCK)),
      tonnes: kilograms && !isConsigned(waybill) ? kgToTonnes(kilograms) : undefined,
    }
  }
  return [
    end('load', waybill.departureAddress, waybill.loadShowTime, waybill.loadWeight),
    end('unload', waybill.destinationAddress, waybill.unLoadShowTime, waybill.unloadWeight),
  ]
}

/** A status that may not be seen has no colour of its own, either. */
export const statusOf = (waybill: WaybillRecord) => {
  const status = viewed(waybill, 'waybillStatus', getWaybillStatusCode(waybill))
  return { title: getWaybillStatusLabel(status), tone: getWaybillStatusTone(status) }
}

/**
 * The list isn't filtered: a text of false or "" marks a tag that doesn't apply, and whoever draws
 * the tags has to skip it. For a consigned waybill the TMS tag reads the current shipper's flag,
 * and 司机成本票 is withheld.
 */
export const waybillTags = (waybill: WaybillRecord): { text: string | false; tone?: Tone }[] => [
  {
    text: asText(waybill.enquiryType) && getEnquiryTypeLabel(waybill.enquiryType),
    tone: enquiryTone(waybill.enquiryType),
  },
  { text: mayView(waybill, 'invoiceType') && getInvoiceTypeLabel(waybill.invoiceType) },
  { text: mayView(waybill, 'entrustType') && getEntrustTypeLabel(waybill.entrustType) },
  { text: getGoodsSourceScopeLabel(getGoodsSourceService(waybill)) },
  { text: getTmsFlagLabel(isConsigned(waybill) ? waybill.currentShipperTmsFlag : waybill.tmsFlag) },
  { text: !isConsigned(waybill) && isClctInvoiceWaybill(waybill) && '司机成本票' },
  { text: isFullProcessWaybill(waybill) && '全流程' },
  { text: isActualCarrierType(waybill.carrierType) && '实际承运' },
  { text: isInsured(waybill) && mayView(waybill, 'guaranteeLabel') && '货物投保' },
]

/**
 * Compares as text, so 20 and "20" both read 自有. Other types, a missing one included, read 熟车.
 */
export const driverBadge = ({ driverType }: WaybillDriver) =>
  ({ '10': '平台', '20': '自有' })[asText(driverType)] ?? '熟车'

/** Such as "9.6米/高栏". Of a carrier's vehicle, dashes stand for what they keep back or haven't told. */
function vehicleLine(waybill: WaybillRecord) {
  // An own vehicle leaves out what isn't known: length alone gives "9.6米", nothing at all gives
  // "-". A carrier's vehicle keeps the shape length/type, so a consignor sees "-/-" where neither
  // is shown.
  const { plateNo, vehicleLength, vehicleType } = waybill.transportInfoDTO ?? {}
  const length = vehicleLength && `${mmToMetres(vehicleLength)}米`
  const type = getCarTypeLabel(vehicleType)
  if (!isConsigned(waybill)) return joined('/', length, type) || '-'
  // A plate that may be seen but hasn't been told gives "--", a hidden one "-".
  const plate = viewableFieldText(waybill, 'plateNo', plateNo)
  // A real plate is left out here because `driverLine` returns it separately; just the dashes that
  // replace one go before the length.
  return joined(
    ' ',
    plate !== plateNo && plate,
    `${viewed(waybill, 'vehicleLength', textOr(length))}/${viewed(waybill, 'vehicleType', textOr(type))}`,
  )
}

/** What the driver's line shows. */
export function driverLine(waybill: WaybillRecord) {
  // The name and the plate follow what the carrier lets a consignor see, but the badge doesn't:
  // with everything hidden, the test still expects 自有. It becomes a dash just where a consigned
  // waybill has no driver type.
  const driver = waybill.transportInfoDTO ?? {}
  return {
    name: viewableFieldText(waybill, 'driverName', driver.driverName),
    badge: isConsigned(waybill) && !asText(driver.driverType) ? '-' : driverBadge(driver),
    plateNo: mayView(waybill, 'plateNo') ? driver.plateNo : undefined,
    plateColor: driver.plateColor,
    vehicle: vehicleLine(waybill),
  }
}

/**
 * An estimate shows while a special-invoice waybill is loaded and the date may be seen; otherwise
 * the line is empty.
 */
export const arrivalLine = (waybill: WaybillRecord) =>
  isSpecialInvoiceWaybill(waybill) &&
  hasStatus(waybill, WaybillStatus.LOADED) &&
  mayView(waybill, 'estArriveDate')
    ? formatEstimatedArrival(waybill.estArriveDate)
    : ''

/**
 * A discount that is missing, zero or not a number gives no line. With a discount but no actual
 * amount, "--" takes the amount's place.
 */
export const discountLine = ({ freightDiscountAmount, freightActualAmount }: WaybillRecord) =>
  Number(freightDiscountAmount)
    ? `（优惠券折扣${freightDiscountAmount}，￥${formatFigure(freightActualAmount, { missing: '--' })}）`
    : ''
