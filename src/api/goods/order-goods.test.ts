/*
 * Checks how the goods of an order are joined with the name of their pricing unit: codes match as
 * text, so the number 10 finds "10", an unlisted code gives "-", and an empty dictionary adds no
 * name.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { queryOrderGoodsDetail } from './order-goods'

vi.mock('@/kit/network')

const { answer } = fakePlatform()

test.each([
  [{ pricingUnit: 10 }, [{ dictValue: '10', valueName: '吨' }], { pricingUnit: 10, _pricingUnitName: '吨' }],
  [{ pricingUnit: '99' }, [{ dictValue: '10' }], { pricingUnit: '99', _pricingUnitName: '-' }],
  [{ pricingUnit: '10' }, [], { pricingUnit: '10' }],
  [null, [{ dictValue: '10' }], undefined],
])('the goods %j of an order get the name of their unit', async (model, units, expected) => {
  answer({ '/query-order-goods-detail': { model }, '/dict/query-valid-value': { model: units } })
  expect((await queryOrderGoodsDetail({ orderId: 'O1' })).model).toEqual(expected)
})
