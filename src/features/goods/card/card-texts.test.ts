/*
 * Checks the dealt quantity and the shown price of a card.
 */
import { expect, test } from 'vitest'
import { dealtQuantity, shownPrice } from './card-texts'

// 10.3 − 10.1 must be exactly 0.2, without the stray digits of floating-point subtraction. Nothing
// left (0) means all 5 are dealt, but an unknown rest gives no text.
test.each([
  [10.3, 10.1, '10', '0.2'],
  [5, 2, '30', '3'],
  [5, 0, '30', '5'],
  [5, undefined, '30', ''],
])(
  'of %s with %s left in unit %s, "%s" are dealt',
  (pricingTotalQuantity, remainQuantity, pricingUnit, dealt) => {
    expect(dealtQuantity({ pricingTotalQuantity, remainQuantity, pricingUnit })).toBe(dealt)
  },
)

test('the price shows as it was typed, but never with the difference to an agent', () => {
  const goods = { inctaxUnitPrice: 106, exctaxUnitPrice: 100, priceDifferenceType: 20 }
  expect(shownPrice(goods)).toBe('106')
  expect(shownPrice({ ...goods, priceDifferenceType: 10 })).toBe('100')
  expect(shownPrice({ ...goods, fullProcessFlag: 10, agentAuth: '20' })).toBe('100')
})
