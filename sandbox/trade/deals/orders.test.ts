// @vitest-environment node
import { expect, test } from 'vitest'
import { dispatch } from '../other-side/steps'
import { seedTrade } from '../seed'
import { ORDERS, SOURCES } from '../seed/ids'
import { cancelSource } from '../sources'
import {
  cancelOrder,
  completeOrder,
  correctShare,
  passOn,
  quoteOfOrder,
  remainingOfOrder,
  shareOf,
  sourceOfOrder,
  statusOfOrder,
} from './orders'

function seeded(name: keyof typeof ORDERS) {
  const trade = seedTrade()
  const order = trade.orders.find(({ id }) => id === ORDERS[name])!
  // `state` is a function because status and remainder are not stored but worked out from the
  // trade, so each call sees the latest changes.
  return { trade, order, state: () => [statusOfOrder(trade, order), remainingOfOrder(trade, order)] }
}

test('an order follows what is passed on, and gets back what no driver has taken', () => {
  const { trade, order, state } = seeded('ordered')
  expect(state()).toEqual(['toDispatch', 900])
  const { source } = dispatch(trade, order, 300)
  // 900 - 300 = 600: neither the whole quantity nor nothing, hence "dispatching".
  expect(state()).toEqual(['dispatching', 600])
  expect(() => cancelOrder(trade, order)).toThrow('不能取消')
  expect(() => completeOrder(trade, order)).toThrow('不能确认完成')
  expect(() => dispatch(trade, order, 601)).toThrow('剩余数量不足')

  cancelSource(source, '')
  // While it ran, the sub-order held all 300. Once cancelled it holds only the 32 that were taken,
  // so 900 - 32 = 868 is left.
  expect(state()).toEqual(['dispatching', 868])
  dispatch(trade, order)
  expect(state()).toEqual(['dispatched', 0])
  completeOrder(trade, order)
  expect(state()).toEqual(['done', 0])
})

test('a cancelled order opens its goods source again, and can’t be passed on', () => {
  const { trade, order } = seeded('ordered')
  cancelOrder(trade, order)
  expect(sourceOfOrder(trade, order).status).toBe('open')
  expect(() => dispatch(trade, order, 1)).toThrow('不能调度')
})

test('only its carrier passes an order on, and only on its route', () => {
  const { trade, order } = seeded('takenDispatching')
  const { shipment } = trade.sources.find(({ id }) => id === SOURCES.partOpen)!
  passOn(trade, order.carrierId, shipment)
  // The shipper isn't the carrier, so the lookup finds no order. That this throws also shows that
  // the shipment names an order: `passOn` returns at once for one that doesn't, and the call above
  // would prove nothing.
  expect(() => passOn(trade, order.shipperId, shipment)).toThrow('不存在')
  shipment.shippingInfo.receiveAddrDetail = '宝杨路 1 号'
  expect(() => passOn(trade, order.carrierId, shipment)).toThrow('地址须与承运订单一致')
})

test.each([
  ['10', 30.5],
  ['60', 30_500],
  ['40', 42],
  ['30', 1],
  ['80', 30.5],
])('in unit %s a corrected waybill of 30.5 t and 42 m³ takes %d of its order', (unit, taken) => {
  const { trade, order } = seeded('ordered')
  const [waybill] = trade.waybills
  sourceOfOrder(trade, order).shipment.goodsItemInfo.pricingUnit = unit
  quoteOfOrder(trade, order).quantity = 40_000
  // Leaves just 1 of the 40,000. The correction to 30,500 can still succeed because `correctShare`
  // sets the waybill's own share aside before it checks what remains.
  waybill.share = shareOf(trade, order, 39_999)
  correctShare(trade, waybill, 30.5, 42)
  expect(remainingOfOrder(trade, order)).toBe(40_000 - taken)
})

test('a waybill isn’t corrected to more than its order has left', () => {
  const { trade, order, state } = seeded('ordered')
  const [waybill] = trade.waybills
  waybill.share = shareOf(trade, order, 30)
  expect(() => correctShare(trade, waybill, 901, 0)).toThrow('剩余数量不足')
  // Exactly what is left is allowed, as only a larger quantity is refused. The old share of 30
  // doesn't count against the new one, or 870 would be the limit.
  correctShare(trade, waybill, 900, 0)
  expect(state()).toEqual(['dispatched', 0])
})
