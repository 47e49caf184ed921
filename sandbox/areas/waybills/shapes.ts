// The shapes in which the platform tells of a waybill, in lists and in details alike.
import dayjs from 'dayjs'
import type { WaybillDriver, WaybillPlace, WaybillRow } from '../../../src/api/waybills/waybill-types'
import {
  DRIVER_TYPE_CODES,
  REVIEW_STATUS_CODES,
  WAYBILL_KIND_CODES,
  WAYBILL_STATUS_CODES,
} from '../../trade/codes'
import { timeText } from '../../trade/entries'
import { codeOfVehicle } from '../../trade/fleet/vehicle-types'
import type { Waybill, WaybillStop } from '../../trade/records'
import { reviewStatusOf } from '../../trade/settling/reviews'
import { freightOf } from '../../trade/settling/settlement'
import { stopsAt, weighedAt } from '../../trade/waybills/waybills'

/**
 * A waybill without a payment is looked up as `unpaid` and so gives 10, the same as one whose
 * payment has that status.
 */
const PAYMENT_STATUS_CODES = { unpaid: 10, pending: 20, paid: 30, failed: 40 }
/**
 * Keyed by who cancels. `asRow` reads it only in the status `cancelling` and then takes
 * `cancellation` for granted, so a waybill must not enter that status without one.
 */
const CANCEL_PROCESS_CODES = { driver: 20, shipper: 30 }
/**
 * Mileage is counted in metres. `asRow` divides by this and rounds up to whole hours: 120,000
 * metres give 2.4, so arrival is estimated 3 hours after the loading time.
 */
const METRES_AN_HOUR = 50_000

/**
 * Passes undefined through, so callers can hand over the time of a step that hasn't happened yet
 * without a check of their own.
 */
export const timeOrNothing = (time?: Date) => time && timeText(time)

/**
 * `satisfies` checks the names against the platform's type but keeps the narrower inferred one.
 * These names carry no prefix; blocks that hold both ends of a trip use `END_FIELDS` instead.
 */
export const asPlace = (stop: WaybillStop) =>
  ({
    shortName: stop.shortName,
    detailAddress: stop.detail,
    provinceCode: stop.province,
    provinceName: stop.provinceName,
    cityCode: stop.city,
    cityName: stop.cityName,
    areaCode: stop.area,
    areaName: stop.areaName,
    contactsName: stop.contact,
    contactsPhone: stop.phone,
    businessTimeStart: stop.opensAt,
    businessTimeEnd: stop.closesAt,
  }) satisfies WaybillPlace

/** What follows "departure" or "destination" in the name of each of a stop's fields. */
// prettier-ignore
export const END_FIELDS = [
  ['ProvinceCode', 'province'], ['ProvinceName', 'provinceName'], ['CityCode', 'city'], ['CityName', 'cityName'],
  ['AreaCode', 'area'], ['AreaName', 'areaName'], ['StreetCode', 'street'], ['StreetName', 'streetName'],
  ['Detail', 'detail'], ['ShortName', 'shortName'], ['Lng', 'longitude'], ['Lat', 'latitude'],
  ['ContactsName', 'contact'], ['ContactsPhone', 'phone'],
] as const

/**
 * The length is multiplied by 1000, so 13 becomes 13000. A length of 0 becomes undefined, so that
 * an unknown length isn't told as a real one.
 */
export const asDriver = ({ driver: { id, name, phone, relation, vehicle } }: Waybill) =>
  ({
    driverId: id,
    driverName: name,
    driverMobile: phone,
    driverType: Number(DRIVER_TYPE_CODES[relation]),
    plateNo: vehicle.plate,
    plateColor: vehicle.plateColor,
    vehicleLength: vehicle.length * 1000 || undefined,
    vehicleType: codeOfVehicle(vehicle.type),
  }) satisfies WaybillDriver

/** What it is and how far it has come. */
export function asState(waybill: Waybill) {
  const { kind, freight } = waybill
  // A `tms` waybill counts as assigned whatever its enquiry range is; the other kinds count only
  // with range '20'. This decides between 20 and 10 in `goodsSourceService`.
  const isAssigned = kind === 'tms' || freight.terms.enquiryRange === '20'
  // `isMatched` overrides the kind in `bizType` but not in `tmsFlag`, which looks at `kind` alone.
  // One loading and one unloading stop give `loadMode` 10, and a third stop gives 20.
  // `clctInvoiceFlag` stays undefined without `tms` notes and is otherwise 0 or 1.
  return {
    waybillStatus: WAYBILL_STATUS_CODES[waybill.status],
    bizType: WAYBILL_KIND_CODES[waybill.isMatched ? 'match' : kind],
    tmsFlag: kind === 'tms' ? 10 : 20,
    invoiceType: freight.terms.invoiceType,
    loadMode: waybill.stops.length > 2 ? 20 : 10,
    cgoCnt: waybill.goods.length,
    goodsSourceService: isAssigned ? 20 : 10,
    freightPaymentStatus: PAYMENT_STATUS_CODES[waybill.payment?.status ?? 'unpaid'],
    fullProcessFlag: waybill.consignor?.isFullProcess ? 10 : 20,
    carrierType: 10,
    clctInvoiceFlag: waybill.tms && Number(waybill.tms.invoicesDriverCosts),
    carryCntrStatus: waybill.hasCarryContract ? 3 : 0,
    waybillStmtStatus: 0,
  }
}

export function asRow(waybill: Waybill) {
  const { terms } = waybill.freight
  // Undefined until the loading has been weighed, as is `unloaded` for the other end. Weights,
  // times and the estimated arrival below stay undefined with them.
  const loaded = weighedAt(waybill, 'load')
  const unloaded = weighedAt(waybill, 'unload')
  // The route is told as the first loading stop and the last unloading stop, so a waybill needs at
  // least one of each; stops between them show only through `loadMode`. `senderEvalStatus` is 0
  // without an evaluation, 10 with one and 20 once it has a follow-up.
  return {
    ...asState(waybill),
    waybillId: waybill.id,
    goodsId: waybill.sourceId,
    enquiryType: terms.enquiryType,
    entrustType: terms.entrustType,
    carrierCompanyId: waybill.companyId,
    shipperCompanyId: waybill.companyId,
    networkMainBodyId: terms.networkMainBodyId,
    networkMainBodyName: terms.networkMainBodyName,
    transportType: terms.transportType,
    goodsName: waybill.goods.map(({ name }) => name).join('、'),
    departureAddress: asPlace(stopsAt(waybill, 'load')[0]),
    destinationAddress: asPlace(stopsAt(waybill, 'unload').at(-1)!),
    transportMileage: waybill.mileage,
    guaranteeLabel: waybill.freight.guaranteeScene && '30',
    loadWeight: loaded?.net,
    unloadWeight: unloaded?.net,
    loadShowTime: timeOrNothing(loaded?.at),
    unLoadShowTime: timeOrNothing(unloaded?.at),
    estArriveDate:
      loaded && timeText(dayjs(loaded.at).add(Math.ceil(waybill.mileage / METRES_AN_HOUR), 'hour')),
    transportInfoDTO: asDriver(waybill),
    freightAmount: freightOf(waybill).exclusive,
    freightPaymentMethod: terms.freightPaymentMethod,
    cancelProcessStatus:
      waybill.status === 'cancelling' ? CANCEL_PROCESS_CODES[waybill.cancellation!.by] : undefined,
    senderEvalStatus: waybill.evaluation ? (waybill.evaluation.followUp ? 20 : 10) : 0,
  } satisfies WaybillRow
}

/** Only a waybill with an invoice is reviewed before it is paid, and invoiced afterwards. */
export function invoicingOf(waybill: Waybill) {
  // An empty object lets a caller spread the result without a check and gain no fields.
  if (waybill.freight.terms.invoiceType !== 20) return {}
  // Only a payment with the status `paid` gives '30'. A missing, pending or failed one gives '10'.
  return {
    previewStatus: REVIEW_STATUS_CODES[reviewStatusOf(waybill)],
    invoiceStatus: waybill.payment?.status === 'paid' ? '30' : '10',
  }
}
