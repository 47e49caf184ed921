/*
 * Answers a carrier's calls on the sub-orders into which it has split an order: paging through
 * them, cancelling, showing one in detail, and reading or naming those it is meant for. A
 * sub-order is kept as a goods source in the trade book, so this area holds no state of its own.
 * The list starts from the parent order, while the other handlers look up a single source by its
 * sub-order id. Each then reshapes the source for the app or changes it in place.
 */
import type {
  assignSubOrderDrivers,
  cancelSubOrder,
  getSubOrderDetail,
  pageQuerySubOrders,
  querySubOrderAssignList,
  SubOrderFilter,
  SubOrderRow,
} from '../../../src/api/orders/sub-orders'
import { ok, page, refuse } from '../../answer'
import { area } from '../../area'
import type { People } from '../../people/people'
import { ownOrder, ownSubOrder, trade } from '../../trade/book'
import { cancelOrder, statusOfOrder, subOrdersOf } from '../../trade/deals/orders'
import { holds, is } from '../../trade/entries'
import { companyNameOf } from '../../trade/parties'
import type { GoodsSource, Trade } from '../../trade/records'
import {
  cancelSource,
  designate,
  designatedIds,
  driverFor,
  isForDrivers,
  subOrderIdOf,
} from '../../trade/sources'
import { fitsFilter, OLDEST_FIRST } from '../goods/list'
import { asDesignated, asRoute, asRow, asWhole } from '../goods/shapes'

const SERVICE = '/gateway/rdk-trans-user/order'

/**
 * Starts from the row of an ordinary goods source and renames what the app calls differently for a
 * sub-order.
 */
function asSubOrder(source: GoodsSource): SubOrderRow {
  // Taken out so that the spread below cannot carry them along under their old names. `goodsId`
  // returns only for a source that is listed.
  const { goodsId, goodsQrCode, pricingTotalQuantity, exctaxUnitPrice, inctaxUnitPrice, ...row } =
    asRow(source)
  return {
    ...row,
    orderId: subOrderIdOf(source),
    // Without a goods source there is no page that a notice could lead to.
    ...(source.isUnlisted ? { goodsSourceNoticeList: [] } : { goodsId }),
    goodsSourceCode: goodsQrCode,
    totalQuantity: pricingTotalQuantity,
    unitPriceNoDiff: exctaxUnitPrice,
    unitPriceWithDiff: inctaxUnitPrice,
  }
}

/** Those whom it is meant for, and those who have got it. */
function carrierNamesOf(source: GoodsSource, { companies }: People) {
  // A sub-order for drivers names no carrier, so the name filter is held against an empty text.
  if (isForDrivers(source.shipment)) return ''
  const winners = source.quotes.filter(({ status }) => status === 'accepted').map(({ bidderId }) => bidderId)
  // A company that is both designated and accepted stands here twice. The text serves only the
  // filter and is not shown to anyone.
  return [...designatedIds(source), ...winners].map(id => companyNameOf(companies, id)).join(' ')
}

/**
 * Deleted sources are left out whatever is asked. The rest is translated into the goods list's own
 * filter: the app's numbers become text, and a missing one stays undefined instead of turning into
 * the word "undefined".
 */
const fits = (source: GoodsSource, asked: SubOrderFilter, people: People) =>
  source.status !== 'deleted' &&
  is(asked.enquiryRange, source.shipment.settlementInfo.enquiryRange) &&
  holds(asked.carrierCompanyName, carrierNamesOf(source, people)) &&
  fitsFilter(source, {
    goodsStatusList: asked.goodsStatusList,
    publishMainBodyType: asked.publishMainBodyType?.toString(),
    invoiceType: asked.invoiceType?.toString(),
    alias: asked.alias,
    startSiteShortName: asked.sendAddrShortName,
    endSiteShortName: asked.receiveAddrShortName,
    startCreatedTime: asked.startCreateTime,
    endCreatedTime: asked.endCreateTime,
  })

/** What carriers have taken comes back, unless one of them has begun to dispatch it. */
function takeBack(book: Trade, source: GoodsSource) {
  // Orders cancelled earlier are skipped, so they neither block the taking back nor get cancelled
  // a second time.
  const orders = book.orders.filter(({ sourceId, end }) => sourceId === source.id && end !== 'cancelled')
  // All orders are checked before the first is cancelled. With one still to dispatch and another
  // under way, the refusal leaves both as they were.
  if (orders.some(order => statusOfOrder(book, order) !== 'toDispatch')) refuse('承运商已调度，子单不能取消')
  for (const order of orders) cancelOrder(book, order)
}

/** The parts in which a carrier has passed an order on. */
const subOrders = area()

subOrders.on<typeof pageQuerySubOrders>(`${SERVICE}/page-query-sub-order`, call => {
  const { filterModel: asked } = call.body
  const order = ownOrder(call, asked.orderParentId)
  // Being a party to the order is not enough: only its carrier may see how it was passed on.
  if (order.carrierId !== call.user.company?.companyId) refuse('承运订单不存在')
  const found = subOrdersOf(call.of(trade), order).filter(source => fits(source, asked, call.people))
  // Reversing in place is harmless to the book, since `filter` has made a new list. It must come
  // before `page`, or only the order within a page would change.
  if (asked.sort === OLDEST_FIRST) found.reverse()
  return page(found.map(asSubOrder), call.body)
})

subOrders.on<typeof cancelSubOrder>(`${SERVICE}/cancel-sub-order`, 'board.cancel', call => {
  const source = ownSubOrder(call, call.body.orderId)
  // Comes before the source is cancelled, so that a refusal inside leaves the sub-order as it was.
  if (source.status === 'taken') takeBack(call.of(trade), source)
  cancelSource(source, '子单已取消')
  return ok(true)
})

subOrders.on<typeof getSubOrderDetail>(`${SERVICE}/detail-order-id`, 'board', call => {
  const source = ownSubOrder(call, call.body.orderId)
  // Prices, totals and names come from this one view. Only the pack type is read from the shipment
  // itself, and the route from `asRoute`.
  const whole = asWhole(source, call.people)
  return ok({
    order: {
      orderId: subOrderIdOf(source),
      goodsSourceCode: whole.goodsQrCode,
      enquiryType: whole.enquiryType,
      invoiceType: whole.invoiceType,
      unitPriceNoDiff: whole.exctaxUnitPrice,
      unitPriceWithDiff: whole.inctaxUnitPrice,
      goodsName: whole.goodsName,
      pricingUnit: whole.pricingUnit,
      totalQuantity: whole.pricingTotalQuantity,
      remainQuantity: whole.remainQuantity,
      goodsTotalWeight: whole.goodsTotalWeight,
      goodsTotalVolume: whole.goodsTotalVolume,
      shipperCompanyName: whole.publishCompanyName,
      customerName: whole.customerName,
      validTime: whole.goodsValidEtime,
      packType: source.shipment.goodsItemInfo.packType,
    },
    orderAddress: { ...asRoute(source), transportMileage: whole.transportMileage },
    orderExt: { alias: whole.alias, vehicleTypeLength: whole.vehicleTypeLength },
  })
})

subOrders.on<typeof querySubOrderAssignList>(`${SERVICE}/query-assign-list`, call =>
  ok(asDesignated(ownSubOrder(call, call.body.orderId), call)),
)

subOrders.on<typeof assignSubOrderDrivers>(`${SERVICE}/assign-driver`, 'board.appoint', call => {
  const source = ownSubOrder(call, call.body.orderId)
  // A driver sent without a plate gets that of the vehicle found for them. Since `??` is used, an
  // empty plate counts as given and is kept.
  const drivers = call.body.drivers.map(({ driverId, plateNo }) => ({
    driverId,
    vehiclePlateNo: plateNo ?? driverFor(call.of(trade), source, driverId).vehicle.plate,
  }))
  designate(call.of(trade), source, drivers)
  return ok(true)
})

export default subOrders
