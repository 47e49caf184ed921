// The shapes in which the platform tells of an order.
import { Big } from 'big.js'
import type { CarrierOrder } from '../../../src/api/orders/carrier-order-types'
import type { Call } from '../../area'
import { ORDER_STATUS_CODES } from '../../trade/codes'
import { quoteOfOrder, remainingOfOrder, sourceOfOrder, statusOfOrder } from '../../trade/deals/orders'
import { timeText } from '../../trade/entries'
import { companyNameOf } from '../../trade/parties'
import { portionOf } from '../../trade/prices'
import type { Order, Statement, Trade } from '../../trade/records'
import { asRow } from '../goods/shapes'

/**
 * Narrowed to the fields that tell who is asking, so a shape can be built from a whole call or
 * from a plain object with just these.
 */
export type Asking = Pick<Call<unknown>, 'user' | 'people' | 'outsideUrl'>

/**
 * Stops and goods are numbered from '1' in the order of their lists, so an id is unique only
 * within its own list. Weights are divided by 1000, so 2500 is told as 2.5, in both `cgoWt` and
 * `cgoCnt`; volumes pass unchanged.
 */
const asTour = ({ stops, goods }: NonNullable<Order['tour']>) => ({
  loadType: 2,
  orderMulloadAddrNodeList: stops.map((stop, index) => ({
    id: String(index + 1),
    nodeType: stop.side === 'load' ? '1' : '2',
    sendUnloadProvName: stop.provinceName,
    sendUnloadCityName: stop.cityName,
    sendUnloadDistName: stop.areaName,
    detlAddr: stop.detail,
    conerName: stop.contact,
    conerPhone: stop.phone,
  })),
  orderCgoDetlList: goods.map(({ name, weight, volume }, index) => ({
    id: String(index + 1),
    cgoName: name,
    cgoWt: weight / 1000,
    cgoVol: volume,
    cgoCnt: weight / 1000,
  })),
})

/** A carrier's customer is the shipper; a shipper has named their own. */
export const customerOf = (book: Trade, order: Order, { user, people }: Asking) =>
  order.carrierId === user.company?.companyId
    ? companyNameOf(people.companies, order.shipperId)
    : sourceOfOrder(book, order).shipment.customerName

/**
 * Tells one order as the asking company sees it. The route, vehicle and enquiry come from the row
 * of the order's source, while price, quantity and goods follow the quote.
 */
export function orderRow(book: Trade, order: Order, { user, people: { companies } }: Asking) {
  const source = sourceOfOrder(book, order)
  const { unitPrice, quantity } = quoteOfOrder(book, order)
  // The goods fields below must come from this portion and not from `row`, so that they go with
  // the quoted quantity where an order covers only part of its source.
  const goods = portionOf(source.shipment.goodsItemInfo, quantity)
  // What is clinched is the quantity less this: 32 with 12 remaining gives 20. Big keeps decimals
  // exact, where plain numbers would make 0.3 - 0.1 into 0.19999999999999998.
  const remaining = remainingOfOrder(book, order)
  const row = asRow(source)
  // False for a user without a company too, who is then told the carrier's name as a shipper is.
  const isCarrier = order.carrierId === user.company?.companyId
  // An order without a tour adds nothing through the last spread. `satisfies` checks the literal
  // against the app's type, yet leaves callers the narrower type of what is really given.
  return {
    orderId: order.id,
    goodsId: source.isUnlisted ? undefined : source.id,
    orderStatus: ORDER_STATUS_CODES[statusOfOrder(book, order)],
    orderFlag: 0,
    createSource: order.origin === 'manual' ? 20 : 10,
    dsptCreateFlag: order.origin === 'dispatch' ? 1 : 0,
    carryMethod: 0,
    findCarrierStatus: isCarrier,
    settUnit: goods.pricingUnit,
    pricingTotalQuantity: quantity,
    totalQuantity: quantity,
    remainQuantity: remaining,
    clinchQuantity: Big(quantity).minus(remaining).toNumber(),
    unitPrice: Number(unitPrice),
    transportType: row.transportType,
    entrustType: row.entrustType,
    enquiryType: row.enquiryType,
    enquiryRange: row.enquiryRange,
    fullProcessFlag: 20,
    tmplType: row.tmplType,
    startSiteShortName: row.startSiteShortName,
    endSiteShortName: row.endSiteShortName,
    goodsName: goods.goodsName,
    goodsType: goods.goodsType,
    packType: goods.packType,
    tempCtrlRangeDscr: row.tempCtrlRangeDscr,
    vehicleTypeLength: row.vehicleTypeLength,
    goodsTotalWeight: goods.goodsTotalWeight,
    goodsTotalVolume: goods.goodsTotalVolume,
    createTime: timeText(order.createdAt),
    quoteDealTime: timeText(order.createdAt),
    shipperCompanyId: order.shipperId,
    shipperCompanyName: companyNameOf(companies, order.shipperId),
    carrierCompanyName: isCarrier ? undefined : companyNameOf(companies, order.carrierId),
    ...(order.tour && asTour(order.tour)),
  } satisfies CarrierOrder
}

/**
 * The type applies to the whole list, so one contract and two sheets come out as 10, 20, 20,
 * contracts first.
 */
const asFiles = (names: string[], attachmentType: number) =>
  names.map(attachmentName => ({ attachmentName, attachmentType, attachmentUrl: '' }))

/** The book keeps only their names, which is all that the app shows. */
export const statementFiles = ({ contracts, sheets }: Statement) => [
  ...asFiles(contracts, 10),
  ...asFiles(sheets, 20),
]
