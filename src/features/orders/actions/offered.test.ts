/*
 * Checks which actions an order offers, and in which order, for each side and place. Every case
 * changes a few fields of one base order and compares the button texts, joined by spaces, with the
 * expected line. It thereby covers the layouts, the conditions of the actions and the rights
 * together.
 */
import { expect, test } from 'vitest'
import { OrderRights } from '../rights'
import type { OrderSide } from '../status'
import { offeredActions } from './offered'
import type { ActedOrder, Scene } from './step'

/**
 * Meets the conditions of all the carrier's usual actions, so a missing text in a case comes from
 * the fields that the case overrides.
 */
const ORDER: ActedOrder = {
  orderId: 'O1',
  goodsId: 'G1',
  orderStatus: '100',
  createSource: 10,
  findCarrierStatus: true,
  transportType: '3',
  settUnit: '10',
  remainQuantity: 30,
}
const UNITS: Record<string, string> = { 10: '吨', 50: '件' }
/**
 * Both this and the next take the `tms` layout. An order by hand has no goods source and can't be
 * completed, while one by dispatch keeps 'G1' and can be, from the shipper's card.
 */
const BY_HAND = { createSource: 20, goodsId: '' }
const BY_DISPATCH = { dsptCreateFlag: 1 }
const TWO_GOODS = { orderCgoDetlList: [{}, {}] }

function offered(order: Partial<ActedOrder>, scene: Scene, funcIds: string[]) {
  const permissions = funcIds.map(id => ({ id, funcId: id, parentId: '0', funcType: 2 }))
  const actions = offeredActions(
    { ...ORDER, ...order },
    {
      ...scene,
      permissions,
      unitNameOf: (unit = '') => UNITS[unit],
    },
  )
  return actions.map(({ text }) => text).join(' ')
}

/**
 * The card comes first, then the detail, as in the columns of the cases.
 */
const onBoth = (side: OrderSide, order: Partial<ActedOrder>, funcIds: string[]) =>
  (['card', 'detail'] as const).map(place => offered(order, { side, place }, funcIds))

/**
 * These two are enough to show everything: other actions appear even when their right is lacking,
 * because only the car board is hidden without it and cancelling tests its right in its condition.
 */
const ALL_RIGHTS = [OrderRights.cancelCarrierOrder.id, OrderRights.findCarBoard.id]
type Case = [Partial<ActedOrder>, card: string, detail: string]

// prettier-ignore
test.each<Case>([
  [{}, '找车看板 找承运商 找司机 创建运单 取消订单', '找承运商 找司机 创建运单 取消订单'],
  [{ orderStatus: '200' }, '找车看板 找承运商 找司机 创建运单', '找承运商 找司机 创建运单'],
  [{ orderStatus: '300' }, '找车看板', ''],
  [{ orderFlag: '1', findCarrierStatus: false }, '找车看板 找司机 创建运单', '找司机 创建运单'],
  [TWO_GOODS, '找车看板 取消订单', '取消订单'],
  [{ orderMulloadAddrNodeList: [{}, {}, {}] }, '找车看板 取消订单', '取消订单'],
  [{ transportType: '4' }, '找车看板 取消订单', '取消订单'],
  [{ goodsId: '' }, '找车看板 取消订单', '找承运商 找司机 取消订单'],
  [BY_HAND, '取消订单 找车看板', '找车看板 取消订单'],
  [{ ...BY_DISPATCH, orderStatus: '200' }, '找车看板', '找车看板'],
])('a carrier’s order with %j: "%s" on its card, "%s" in its detail', (order, ...expected) => {
  expect(onBoth('carrier', order, ALL_RIGHTS)).toEqual(expected)
})

test.each<Case>([
  [{}, '取消订单', '找承运商 取消订单'],
  [TWO_GOODS, '取消订单', '找承运商 取消订单'],
  [{ orderFlag: 1, transportType: '7' }, '', ''],
  [{ orderStatus: '200' }, '', '找承运商'],
  [{ orderStatus: '300' }, '确认完成', '确认完成'],
  [{ orderStatus: '400' }, '', ''],
  [{ ...BY_HAND, orderFlag: 1 }, '取消订单', '取消订单'],
  [{ ...BY_HAND, orderStatus: '300' }, '', ''],
  [{ ...BY_DISPATCH, orderStatus: '300' }, '确认完成', ''],
])('a shipper’s order with %j: "%s" on its card, "%s" in its detail', (order, ...expected) => {
  expect(onBoth('shipment', order, ALL_RIGHTS)).toEqual(expected)
})

// With no rights the car board disappears, and an order by hand can be cancelled only from the
// shipper's card while it isn't flagged.
test.each<[OrderSide, ...Case]>([
  ['carrier', TWO_GOODS, '取消订单', '取消订单'],
  ['carrier', BY_HAND, '', ''],
  ['shipment', BY_HAND, '取消订单', ''],
  ['shipment', { ...BY_HAND, orderFlag: 1 }, '', ''],
])('without rights, a %s order with %j: "%s" and "%s"', (side, order, ...expected) => {
  expect(onBoth(side, order, [])).toEqual(expected)
})

// An empty `settUnit` falls back on the goods source's '10', which is 吨 and accepted; '50' is 件
// and refused. One multimodal entry among the carrier's goods is enough to refuse.
test.each<[Partial<ActedOrder>, boolean]>([
  [{ transportType: '' }, true],
  [{ transportType: '公路整车', orderMulloadAddrNodeList: [{}, {}] }, true],
  [{ transportType: '公路铁路联运' }, false],
  [{ remainQuantity: 0 }, false],
  [{ settUnit: '50' }, false],
  [{ settUnit: '', parentGoods: { goodsSource: { goodsId: 'G1', settUnit: '10' } } }, true],
  [{ parentGoods: { transportInfo: { transportType: '4' } } }, false],
  [{ carrierGoodsList: [{ transportType: '3' }, { transportType: '多式联运（公铁）' }] }, false],
])('a waybill can be made of an order with %j: %s', (order, can) => {
  // Other actions may show beside it, so the text is searched for and not compared whole.
  expect(offered(order, { side: 'carrier', place: 'detail' }, []).includes('创建运单')).toBe(can)
})
