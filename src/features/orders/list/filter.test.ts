/*
 * Checks the filter model for both sides, starting from a blank filter with a few changes laid
 * over it. The cases cover the company's role, numbers made from chosen texts, and a period that
 * runs to the last second of its end day.
 */
import { expect, test } from 'vitest'
import { newOrderFilter, toFilterModel, type OrderListFilter } from './filter'

/**
 * The round trip through JSON drops undefined fields but keeps null ones, so the tests can tell a
 * field that is absent from one that is sent empty.
 */
const sent = (side: 'shipment' | 'carrier', changes: Partial<OrderListFilter> = {}) =>
  JSON.parse(JSON.stringify(toFilterModel({ ...newOrderFilter(), ...changes }, side, '61001')))

test.each([
  ['shipment', { orderType: '1', shipperCompanyId: '61001' }, ['carrierCompanyId', 'createSource']],
  ['carrier', { orderType: '2', carrierCompanyId: '61001', createSource: 20 }, ['shipperCompanyId']],
] as const)('the %s side names the company in its own role', (side, named, absent) => {
  const model = sent(side, { createSource: '20' })
  expect(model).toMatchObject(named)
  for (const field of [...absent, 'sort']) expect(model).not.toHaveProperty(field)
})

test.each<[Partial<OrderListFilter>, object]>([
  [{ actuCarryFlag: '0' }, { actuCarryFlag: 0 }],
  [{}, { actuCarryFlag: null, createSource: null, orderStatus: null }],
  [
    { sendAddr: ' 太仓 ', receiveAddr: '崇贤' },
    { startSiteShortName: '太仓', endSiteShortName: '崇贤' },
  ],
  [
    { time: { start: '2025-01-02', end: '2025-01-05' } },
    { quoteDealTimeStart: '2025-01-02 00:00:00', quoteDealTimeEnd: '2025-01-05 23:59:59' },
  ],
])('%j is asked for as %j', (changes, expected) => {
  expect(sent('carrier', changes)).toMatchObject(expected)
})
