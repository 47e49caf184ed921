// The shapes in which the platform tells of a goods source.
import type { GoodsSource as SourceInDetail } from '../../../src/api/goods/goods-detail-types'
import type { AssignedDriver, GoodsRow } from '../../../src/api/goods/goods-source-types'
import type { Route } from '../../../src/api/places/route-types'
import type { Call } from '../../area'
import type { People } from '../../people/people'
import { trade } from '../../trade/book'
import { DRIVER_TYPE_CODES, GOODS_STATUS_CODES } from '../../trade/codes'
import { parentOrderIdOf } from '../../trade/deals/orders'
import { quotesOf, waitingOf } from '../../trade/deals/quotes'
import { timeText } from '../../trade/entries'
import { companyNameOf } from '../../trade/parties'
import { amountOf, pricesOf } from '../../trade/prices'
import type { GoodsSource } from '../../trade/records'
import {
  businessNoOf,
  deadlineOf,
  designatedIds,
  driverFor,
  isForDrivers,
  remainingOf,
  roundOf,
} from '../../trade/sources'
import { TEMPERATURES } from '../cargo/vehicle-types'

/**
 * At most one notice comes out. Quotes that wait to be confirmed go before a rejection: with 3 of
 * them the list is one entry of status 10, with the text 有3条报价待确认.
 */
function noticesOf(source: GoodsSource) {
  const waiting = waitingOf(source)
  if (waiting) return [{ status: 10, text: `有${waiting}条报价待确认` }]
  // With nothing waiting, only a rejected source has something to say, namely its reason. For the
  // other statuses the list is empty, not missing.
  return source.status === 'rejected' ? [{ status: 20, text: source.reason }] : []
}

/**
 * Flattens the nested shipment into one level and adds what is worked out from the trade book's
 * record, such as the remaining quantity and the quote round. `satisfies` checks the literal
 * against GoodsRow but keeps its own narrower type, on which asWhole builds.
 */
export function asRow(source: GoodsSource) {
  const { shipment } = source
  const { shippingInfo: way, goodsItemInfo: goods, settlementInfo: terms } = shipment
  // There may be no prices, so both unit prices are read with `?.` and are then undefined.
  const prices = pricesOf(source)
  // The order of keys matters around the spread of goodsFixDetCommand: its fields win over those
  // of the same name above it and lose to those below. The publish time is told only while the
  // source is scheduled, and the next price's start only if there is a next price.
  return {
    goodsId: source.id,
    orderId: businessNoOf(source),
    goodsSourceName: `${way.sendAddrShortName}-${way.receiveAddrShortName}`,
    goodsStatus: GOODS_STATUS_CODES[source.status],
    publishMainBodyType: Number(shipment.publishMainBodyType),
    tmplType: shipment.tmplType,
    entrustType: terms.entrustType,
    // 20 can be entrusted, 40 has been.
    subentrustStatus: terms.entrustType === 20 ? 40 : 20,
    fullProcessFlag: 20,
    enquiryType: Number(terms.enquiryType),
    enquiryRange: Number(terms.enquiryRange),
    invoiceType: terms.invoiceType,
    goodsQrCode: shipment.identifyCode || undefined,
    startSiteShortName: way.sendAddrShortName,
    endSiteShortName: way.receiveAddrShortName,
    exctaxUnitPrice: prices?.exclusive,
    inctaxUnitPrice: prices?.inclusive,
    priceDifferenceType: terms.priceDifferenceType,
    taxRate: Number(terms.taxRate),
    networkMainBodyId: terms.networkMainBodyId,
    transportType: terms.transportType,
    ...terms.goodsFixDetCommand,
    goodsName: goods.goodsName,
    tempCtrlRangeDscr: goods.tempCtrlRangeType ? TEMPERATURES[goods.tempCtrlRangeType] : undefined,
    goodsTotalWeight: goods.goodsTotalWeight,
    goodsTotalVolume: goods.goodsTotalVolume,
    vehicleTypeLength: shipment.vehicleTypeLength,
    pricingUnit: goods.pricingUnit,
    pricingTotalQuantity: goods.pricingTotalQuantity,
    remainQuantity: remainingOf(source),
    createTime: timeText(source.createdAt),
    goodsValidEtime: way.goodsValidEtime,
    resvPublishTime: source.status === 'scheduled' ? way.resvPublishTime : undefined,
    resvChgPriceTime: source.nextPrice?.from,
    currQuoteRounds: roundOf(source),
    goodsSourceNoticeList: noticesOf(source),
  } satisfies GoodsRow
}

/**
 * The three switches are turned into numbers, while the flag and the amounts pass as they stand.
 * It needs nothing but the settlement terms, so it also serves without the rest of the page.
 */
export function asInstalments({ shipment: { settlementInfo: terms } }: GoodsSource) {
  return {
    batchPaymentSwitch: Number(terms.batchPaymentSwitch),
    advancePaymentFlag: terms.advancePaymentFlag,
    advancePayment: terms.advancePayment,
    signPaymentSwitch: Number(terms.signPaymentSwitch),
    receiptPaymentSwitch: Number(terms.receiptPaymentSwitch),
    receiptAmount: terms.receiptAmount,
  }
}

/** The row, and all that only a page of its own has room for. */
export function asWhole(source: GoodsSource, { companies }: People) {
  // Kept in a variable of its own, because isForDrivers is asked about it below and the answer
  // decides which fields may be read from it.
  const { shipment } = source
  const { shippingInfo: way, goodsItemInfo: goods, settlementInfo: terms } = shipment
  // Without a unit price there is no total: `totals` stays undefined, and so do both total prices
  // in the answer. Otherwise amountOf makes one amount of the price and the quantity, and pricesOf
  // splits that amount.
  const { unitPrice } = terms
  // Not by both unit prices, of which one is rounded.
  const totals = unitPrice
    ? pricesOf(source, amountOf(unitPrice, goods.pricingTotalQuantity).toString())
    : undefined
  // The same shipment or undefined. The report phone and the four exact loading and unloading
  // times are read through it, so they stay undefined when the goods are not for drivers.
  const forDrivers = isForDrivers(shipment) ? shipment : undefined
  // The row and the instalments come first, so a field added below them under the same name would
  // replace theirs. `source.reason` serves two fields, and the status picks which: a rejected
  // source fills auditRemark, a cancelled one cancelReason, and never both. entrustPaidBy likewise
  // gives both the payment status, 30 once it is set and 10 before, and the payment method.
  return {
    ...asRow(source),
    ...asInstalments(source),
    goodsParentId: shipment.goodsParentId,
    carrierOrderNo: parentOrderIdOf(source),
    publishCompanyName: companyNameOf(companies, source.companyId),
    customerName: shipment.customerName,
    networkMainBodyName: terms.networkMainBodyName,
    alias: shipment.alias,
    customGoodsNo: shipment.customGoodsNo,
    goodsSourceRemark: shipment.goodsSourceRemark,
    rptnoPhone: forDrivers?.rptnoPhone,
    plfDriverReceiveFlag: Number(terms.plfDriverReceiveFlag),
    auditRemark: source.status === 'rejected' ? source.reason : undefined,
    cancelReason: source.status === 'cancelled' ? source.reason : undefined,
    loadStime: forDrivers?.shippingInfo.loadStime,
    loadEtime: forDrivers?.shippingInfo.loadEtime,
    unloadStime: forDrivers?.shippingInfo.unloadStime,
    unloadEtime: forDrivers?.shippingInfo.unloadEtime,
    loadStartTime: way.loadStartTime,
    loadEndTime: way.loadEndTime,
    unLoadStartTime: way.unloadStartTime,
    unLoadEndTime: way.unloadEndTime,
    settUnit: terms.settUnit,
    settWeightType: terms.settWeightType,
    transportMileage: Number(way.transportMileage),
    inctaxTotalPrice: totals?.inclusive,
    exctaxTotalPrice: totals?.exclusive,
    freightPaymentMethod: terms.freightPaymentMethod,
    entrustAmount: terms.entrustType === 20 ? terms.entrustAmount : undefined,
    entrustPaymentStatus: source.entrustPaidBy ? 30 : 10,
    paymentMethod: source.entrustPaidBy,
    firstRoundQuoteEtime: deadlineOf(source, 1),
    quoteEtime: deadlineOf(source),
    currRoundQuoteCnt: quotesOf(source).length,
    currRoundQuoteUnconfirmCnt: waitingOf(source),
  } satisfies SourceInDetail
}

/**
 * Picks fields of shippingInfo by a pattern on their names. The match happens at run time, so the
 * compiler won't notice when a renamed field drops out. The pattern must not have the `g` flag,
 * with which `test` remembers its last position and would skip names.
 */
const fieldsOf = ({ shipment }: GoodsSource, names: RegExp) =>
  Object.fromEntries(Object.entries(shipment.shippingInfo).filter(([name]) => names.test(name)))

/** The addresses have the same field names as in the shipment. */
export const asRoute = (source: GoodsSource): Route =>
  fieldsOf(source, /^(send|receive)(Addr|Lnt|Lat|Linker|Phone)/)

/**
 * The route's pattern asks for `receive`, so the fields that begin with `receipt` are in this
 * answer alone.
 */
export const asReceiptAddress = (source: GoodsSource): object => fieldsOf(source, /^receipt/)

/**
 * Keeps the order of designatedIds. What an id means depends on the shipment: a driver if it is
 * for drivers, otherwise a company.
 */
export const asDesignated = (source: GoodsSource, { of, people }: Pick<Call<unknown>, 'of' | 'people'>) =>
  designatedIds(source).map((id): AssignedDriver => {
    // A company is told by its name only; the driver's fields are left out altogether.
    if (!isForDrivers(source.shipment)) return { companyName: companyNameOf(people.companies, id) }
    // The id is looked up together with the source, not alone. A vehicle must come with the
    // driver, since its fields are read below without a check.
    const { name, phone, relation, hasValidPapers, vehicle } = driverFor(of(trade), source, id)
    // Codes and lengths go out as text: a length of 4.2 becomes '4.2', and valid papers become
    // '30', others '20'.
    return {
      driverId: id,
      driverName: name,
      driverMobile: phone,
      driverType: DRIVER_TYPE_CODES[relation],
      realNameAuth: hasValidPapers ? '30' : '20',
      vehiclePlateNo: vehicle.plate,
      vehiclePlateColor: vehicle.plateColor,
      carType: vehicle.type,
      carLength: String(vehicle.length),
    }
  })
