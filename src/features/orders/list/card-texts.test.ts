/*
 * Checks the texts and tags of an order card against fixed figures and times. Each case lays a few
 * fields over the minimal order from the order helper, and the price types are mocked so that unit
 * "10" reads 吨 and no other unit is known.
 */
import { expect, test, vi } from 'vitest'
import type { CarrierOrder } from '@/api/orders/carrier-orders'
import { formatOrderTime, orderCargoLine, orderTags, quantityLine } from './card-texts'

vi.mock('@/features/pricing/price-types', () => ({
  findPriceType: (unit?: string) => (unit === '10' ? { pricingTypeName: '吨' } : undefined),
}))

const order = (fields: Partial<CarrierOrder>) => ({ orderId: 'DD1', orderStatus: '100', ...fields })
/**
 * Without a zone the string is read as local time, so the expected texts hold wherever the tests
 * run. NOON / 1000 is the same moment in seconds.
 */
const NOON = new Date('2025-03-05T12:00').getTime()

test.each([
  [NOON, '2025-03-05 12:00:00'],
  [NOON / 1000, '2025-03-05 12:00:00'],
  [` ${NOON / 1000} `, '2025-03-05 12:00:00'],
  ['2025-03-05T12:00', '2025-03-05 12:00:00'],
  [' 待定 ', '待定'],
  [undefined, ''],
])('the time %j reads %j', (time, text) => expect(formatOrderTime(time)).toBe(text))

// 32.3 less 32.1 must read 0.2, which plain floating point would miss. A given clinchQuantity of 0
// still shows, and 6 less 7 reads 0, not -1.
test.each<[Partial<CarrierOrder>, string]>([
  [
    { settUnit: '10', pricingTotalQuantity: 32.3, totalQuantity: 1, remainQuantity: 32.1 },
    '共32.3吨 | 成交0.2吨',
  ],
  [{ totalQuantity: 6, remainQuantity: 2, clinchQuantity: 0 }, '共6车 | 成交0车'],
  [{ totalQuantity: 6, remainQuantity: 7, quoteDealTime: NOON }, '共6车 | 成交0车 | 2025-03-05 12:00:00'],
])('the quantities of %j read %s', (fields, line) => expect(quantityLine(order(fields))).toBe(line))

test('several goods are hinted at', () => {
  const fields = { goodsName: '钢管', goodsTotalWeight: 30, orderCgoDetlList: [{}, {}] }
  expect(orderCargoLine(order(fields))).toBe('钢管 | 30吨 | 等')
})

// Both orders carry the same codes, so the source alone makes the difference.
test.each([
  [10, ['委托', '议价', '指定', '公路整车', '全流程']],
  [20, ['公路整车']],
])('an order of source %i is tagged %j', (createSource, texts) => {
  const codes = {
    entrustType: 20,
    enquiryType: '10',
    enquiryRange: 30,
    transportType: '10',
    fullProcessFlag: '10',
  }
  const tags = orderTags(order({ ...codes, createSource }), {
    entrustTypes: [{ dictValue: '20', valueName: '委托' }],
    enquiryTypes: [{ dictValue: '10', valueName: '议价' }],
  })
  expect(tags.map(({ text }) => text)).toEqual(texts)
})
