/*
 * Checks how codes sort orders into kinds, and which price a shared sub-order carries.
 */
import { expect, test, vi } from 'vitest'
import { isDispatchCreatedOrder, isTmsDispatchOrder } from './order-kinds'
import { toGoodsDetailModel } from './sub-orders'

// `sub-orders` calls `post` while it loads, so the mock must exist for the import to work.
vi.mock('@/service', () => ({ post: () => vi.fn() }))

// With source 30 the dispatch flag counts only without a goods id: '' gives true, 'G1' false.
test.each([
  ['20', 0, 'G1', true, false],
  [10, 1, 'G1', true, true],
  [10, 0, '', false, false],
  [30, '1', '', true, true],
  [30, 1, 'G1', false, false],
  [null, null, undefined, false, false],
])('source %j, dispatch %j, goods %j', (source, flag, goodsId, isTms, isDispatched) => {
  expect(isTmsDispatchOrder(source, flag, goodsId)).toBe(isTms)
  expect(isDispatchCreatedOrder(source, flag, goodsId)).toBe(isDispatched)
})

// A dealt price of 0 still wins over 5, as only missing prices are passed over.
test.each([
  [{ dealUnitPrice: 0, unitPriceNoDiff: 5 }, 0],
  [{ unitPriceNoDiff: 5, unitPriceWithDiff: 6 }, 5],
  [{ unitPriceWithDiff: 6 }, 6],
])('a sub-order with the prices %j is shared for %j', (order, price) => {
  const { goodsSource, settlementInfo } = toGoodsDetailModel({ order, orderAddress: null })
  expect([goodsSource?.exctaxUnitPrice, settlementInfo?.exctaxUnitPrice]).toEqual([price, price])
})
