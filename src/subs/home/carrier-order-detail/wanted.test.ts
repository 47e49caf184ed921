/*
 * Checks which side a query is read from and whether it carries what that side needs to find an
 * order.
 */
import { expect, test } from 'vitest'
import { namesAnOrder, readWanted } from './wanted'

// In the second case the orderType '1' is neither side's name, so the goodsId decides. In the
// last, tmsDetail doesn't help because the orderId is missing.
test.each([
  [{ orderId: 'O1' }, 'shipment', true],
  [{ orderId: 'O1', goodsId: 'G1', orderType: '1' }, 'carrier', true],
  [{ orderId: 'O1', orderType: 'carrier' }, 'carrier', false],
  [{ orderId: 'O1', orderType: 'carrier', tmsDetail: '1' }, 'carrier', true],
  [{ goodsId: 'G1', orderType: 'shipment', tmsDetail: '1' }, 'shipment', false],
])('%j is read from the side "%s", and names an order: %s', (query, side, names) => {
  const wanted = readWanted(query)
  expect([wanted.side, namesAnOrder(wanted)]).toEqual([side, names])
})

test('an empty flag is none, and 0 is one', () => {
  const flags = ['', 'x', '0', '1'].map(orderFlag => readWanted({ orderFlag }).orderFlag)
  expect(flags).toEqual([undefined, undefined, 0, 1])
})
