/*
 * Serves the page of a single order, for the shipper's and the carrier's side. Each detail handler
 * first finds an order that the user may see, then has asDetail join it with its goods source,
 * quote and statement. The codes sent there come back in later requests: `orderCascadeCode` asks
 * for the waybill counts and `stmtNo` for the payments. Where nothing is found, the handlers
 * refuse before they build an answer.
 */
import type { queryGoodsSourcesByParent } from '../../../src/api/goods/goods-sources'
import type * as api from '../../../src/api/orders/carrier-orders'
import { ok, page, refuse } from '../../answer'
import { area } from '../../area'
import { findStatement, ordersOf, ownOrder, sourcesOf, trade } from '../../trade/book'
import { STATEMENT_PAYMENT_CODES, WAYBILL_STATUS_CODES } from '../../trade/codes'
import { parentOrderIdOf, quoteOfOrder, sourceOfOrder, waybillsOfOrder } from '../../trade/deals/orders'
import { is } from '../../trade/entries'
import { companyNameOf } from '../../trade/parties'
import { pricesOf } from '../../trade/prices'
import type { Order, Trade } from '../../trade/records'
import { asRoute } from '../goods/shapes'
import { goodsPictureAddresses } from '../pictures/goods-pictures'
import { customerOf, orderRow, type Asking } from './shapes'

/**
 * Later fields win over earlier ones, so the route replaces fields of the same name in the list
 * row, and the fields written out here replace both. The price comes from the order's quote, while
 * unit, terms and mileage come from the source's shipment.
 */
function asDetail(book: Trade, order: Order, asking: Asking) {
  const source = sourceOfOrder(book, order)
  const { goodsItemInfo: goods, shippingInfo: way, settlementInfo: terms } = source.shipment
  const row = orderRow(book, order, asking)
  // The quoted unit price is turned into one price without tax and one with it. If there are no
  // prices, both fields stay undefined.
  const prices = pricesOf(source, quoteOfOrder(book, order).unitPrice)
  return {
    ...row,
    ...asRoute(source),
    orderCascadeCode: order.id,
    stmtNo: order.statement?.id,
    driverName: companyNameOf(asking.people.companies, order.carrierId),
    goodsSourceRemark: source.shipment.goodsSourceRemark,
    mvqeGoodsAttachmentList: goodsPictureAddresses(source, asking).map(attachmentUrl => ({ attachmentUrl })),
    transportMileage: Number(way.transportMileage),
    pricingUnit: goods.pricingUnit,
    settMethod: terms.settMethod,
    unitPrice: prices?.exclusive,
    inctaxUnitPrice: prices?.inclusive,
  } satisfies api.CarrierOrderDetail
}

/** One order, for its page. */
const detail = area()

detail.on<typeof api.getShippedOrderDetail>(
  'S /mt-order/find-B2B-shipped-order-detail',
  'shipmentOrders',
  call => {
    const order = ownOrder(call, call.body.orderId)
    // Finding the order isn't enough here: the user's company has to be its shipper. The message
    // is the same as for an order that doesn't exist, so the answer doesn't reveal that there is
    // one.
    if (order.shipperId !== call.user.company?.companyId) refuse('订单不存在')
    return ok(asDetail(call.of(trade), order, call))
  },
)

detail.on<typeof api.findB2BCarrierOrderDetail>(
  'S /mt-order/find-B2B-carrier-order-detail',
  'carrierOrders',
  call => {
    const { of, user, body } = call
    // Looks the order up by its goods source as well as its id, among those that the user's
    // company carries. `refuse` below runs before asDetail is called, so that never gets an
    // undefined order.
    const order = ordersOf(of(trade), user).find(
      ({ id, sourceId, carrierId }) =>
        carrierId === user.company?.companyId && sourceId === body.goodsId && is(body.orderId, id),
    )
    return ok(asDetail(of(trade), order ?? refuse('订单不存在'), call))
  },
)

detail.on<typeof api.findB2BTmsCarrierOrderDetail>(
  'S /mt-order/find-B2B-tms-carrier-order-detail',
  ['carrierOrders', 'shipmentOrders'],
  call => {
    const order = ownOrder(call, call.body.orderId)
    // Several fields repeat values of the common detail under other names, such as `billTime` for
    // `createTime` and `lineMil` for `transportMileage`. Taking them from `whole` keeps the pairs
    // equal.
    const whole = asDetail(call.of(trade), order, call)
    const { shipment } = sourceOfOrder(call.of(trade), order)
    // The order stores just the ids of the carrier and its organisation. If either can't be found,
    // `carrierOrgName` is undefined and the rest is still answered.
    const carrier = call.people.companies.find(({ companyId }) => companyId === order.carrierId)
    return ok({
      ...whole,
      alias: shipment.alias,
      customerName: customerOf(call.of(trade), order, call),
      handlerName: shipment.handlerName,
      billTime: whole.createTime,
      carrierOrgName: carrier?.organisations.find(({ bizId }) => bizId === order.carrierOrgId)?.orgName,
      lineUsualAddrAbbr: `${whole.startSiteShortName}-${whole.endSiteShortName}`,
      lineMil: whole.transportMileage,
    })
  },
)

// Narrows the sources that the user can see by parent goods, then by the order they were made
// from. The list is sent whole, without paging.
detail.on<typeof queryGoodsSourcesByParent>(
  'S /goods/goods-source/query-goods-source-list-by-parent-goods-id',
  ({ of, user, body }) =>
    ok(
      sourcesOf(of(trade), user)
        .filter(source => source.shipment.goodsParentId === body.goodsParentId)
        .filter(source => is(body.orderId, parentOrderIdOf(source)))
        .map(({ shipment }) => ({
          totalQuantity: shipment.goodsItemInfo.pricingTotalQuantity,
          publishMainBodyType: Number(shipment.publishMainBodyType),
          transportType: shipment.settlementInfo.transportType,
        })),
    ),
)

detail.on<typeof api.queryOrderCascadeWaybillStatus>(
  '/gateway/rdk-wbquery/shipper/waybill-query/query-by-order-cascade-group-status',
  call => {
    const waybills = waybillsOfOrder(call.of(trade), ownOrder(call, call.body.orderCascadeCode))
    // Goes through the code table rather than the waybills, so the rows keep the table's order.
    // Statuses with a count of 0 are dropped: three waybills that are all signed give a single row
    // with 3, and an order without waybills gives an empty list.
    const counts = Object.entries(WAYBILL_STATUS_CODES).map(([status, waybillStatus]) => ({
      waybillStatus,
      waybillCount: waybills.filter(waybill => waybill.status === status).length,
    }))
    return ok(counts.filter(count => count.waybillCount))
  },
)

detail.on<typeof api.pageQueryStatementPayRecords>(
  'S /order-stmt-pay-record-query/page-query',
  ({ of, user, body }) => {
    const { amount, remark, payments } =
      findStatement(of(trade), user, body.filterModel.stmtNo) ?? refuse('对账单不存在')
    const rows = payments.map(payment => ({
      payAmount: Number(payment.amount),
      payStatus: STATEMENT_PAYMENT_CODES[payment.status],
    }))
    // The page is made first, then its list moves into `model.list` beside the statement's amount
    // and remark. `model` has to come after the spread, or the bare list would replace it again.
    const answer = page<typeof rows, api.StatementPayment>(rows, body)
    return { ...answer, model: { stmtAmount: Number(amount), remark, list: answer.model! } }
  },
)

export default detail
