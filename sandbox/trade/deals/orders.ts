import { Big } from 'big.js'
import type { ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import { refuse } from '../../answer'
import { CUBIC_METRE, VEHICLE } from '../codes'
import { weightIn } from '../prices'
import type { GoodsSource, Order, Trade, Waybill } from '../records'
import { isRunning, recount, remainingOf, stopsOf } from '../sources'

export const sourceOfOrder = ({ sources }: Trade, order: Order) =>
  sources.find(({ id }) => id === order.sourceId)!

export const quoteOfOrder = (trade: Trade, order: Order) =>
  sourceOfOrder(trade, order).quotes.find(({ id }) => id === order.quoteId)!

/** Undefined for a goods source that is no sub-order. */
export const parentOrderIdOf = ({ shipment }: Pick<GoodsSource, 'shipment'>) =>
  shipment.goodsParentId ? shipment.sourceNo : undefined

/** The newest first, with the deleted ones. */
export const subOrdersOf = ({ sources }: Trade, order: Order) =>
  sources.filter(source => parentOrderIdOf(source) === order.id)

export function waybillsOfOrder(trade: Trade, order: Order) {
  const ids = subOrdersOf(trade, order).map(({ id }) => id)
  return trade.waybills.filter(
    ({ sourceId, share }) => share?.orderId === order.id || (sourceId && ids.includes(sourceId)),
  )
}

/** How much of the order a sub-order holds: all while it runs, and only what was taken once it has ended. */
function passedOnWith(source: GoodsSource) {
  const total = Big(source.shipment.goodsItemInfo.pricingTotalQuantity)
  return isRunning(source) || source.status === 'inReview' ? total : total.minus(remainingOf(source))
}

/** What neither these sub-orders nor the waybills that were written for it have taken. */
function leftAfter(trade: Trade, order: Order, subOrders: GoodsSource[]) {
  const shares = trade.waybills.flatMap(({ share, status }) =>
    share?.orderId === order.id && status !== 'cancelled' ? Big(share.quantity) : [],
  )
  return [...subOrders.map(passedOnWith), ...shares]
    .reduce((rest, taken) => rest.minus(taken), Big(quoteOfOrder(trade, order).quantity))
    .toNumber()
}

export const remainingOfOrder = (trade: Trade, order: Order) =>
  leftAfter(trade, order, subOrdersOf(trade, order))

export function statusOfOrder(trade: Trade, order: Order) {
  if (order.end) return order.end
  const remaining = remainingOfOrder(trade, order)
  if (remaining === quoteOfOrder(trade, order).quantity) return 'toDispatch'
  return remaining > 0 ? 'dispatching' : 'dispatched'
}

const routeOf = (shipment: ShipmentPayload) =>
  stopsOf(shipment)
    .map(({ city, detail }) => `${city} ${detail}`)
    .join()

/**
 * Refuses a shipment that names an order unless the company carries it, on that route, and has that much of it left.
 * `replaced` is the sub-order that the shipment is a new version of.
 */
export function passOn(trade: Trade, companyId: string, shipment: ShipmentPayload, replaced?: GoodsSource) {
  const orderId = parentOrderIdOf({ shipment })
  if (!orderId) return
  const order =
    trade.orders.find(({ id, carrierId }) => id === orderId && carrierId === companyId) ??
    refuse('承运订单不存在')
  if (order.end) refuse('当前状态的订单不能调度')
  const { pricingUnit, pricingTotalQuantity } = shipment.goodsItemInfo
  const ordered = sourceOfOrder(trade, order).shipment
  if (pricingUnit !== ordered.goodsItemInfo.pricingUnit) refuse('计价单位须与承运订单一致')
  // A sub-order that was only saved comes back in a form whose places can be changed.
  if (routeOf(shipment) !== routeOf(ordered)) refuse('装卸货地址须与承运订单一致')
  const others = subOrdersOf(trade, order).filter(source => source !== replaced)
  if (pricingTotalQuantity > leftAfter(trade, order, others)) refuse('订单剩余数量不足')
}

/** What a waybill takes of an order without a sub-order between. */
export function shareOf(trade: Trade, order: Order, quantity: number) {
  if (!(quantity > 0) || quantity > remainingOfOrder(trade, order)) refuse('订单剩余数量不足')
  return { orderId: order.id, quantity }
}

/** Once its goods have changed. As when it was written, all but vehicles and cubic metres are counted by weight. */
export function correctShare(trade: Trade, waybill: Waybill, tonnes: number, cubicMetres: number) {
  const order = trade.orders.find(({ id }) => id === waybill.share?.orderId)
  if (!order) return
  const unit = sourceOfOrder(trade, order).shipment.goodsItemInfo.pricingUnit
  const counted = { [VEHICLE]: 1, [CUBIC_METRE]: cubicMetres }[unit]
  const weighed = weightIn(unit, Big(tonnes).times(1000).toNumber()) ?? tonnes
  const others = trade.waybills.filter(({ id }) => id !== waybill.id)
  waybill.share = shareOf({ ...trade, waybills: others }, order, counted ?? weighed)
}

/** Its goods source is open for quotes again. */
export function cancelOrder(trade: Trade, order: Order) {
  if (statusOfOrder(trade, order) !== 'toDispatch') refuse('当前状态的订单不能取消')
  order.end = 'cancelled'
  if (order.origin !== 'quote') return
  quoteOfOrder(trade, order).status = 'withdrawn'
  recount(sourceOfOrder(trade, order))
}

export function completeOrder(trade: Trade, order: Order) {
  if (statusOfOrder(trade, order) !== 'dispatched') refuse('当前状态的订单不能确认完成')
  order.end = 'done'
}
