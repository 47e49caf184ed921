/*
 * Checks convertTaxPrice against a table of amounts, rates, directions and rounding modes,
 * comparing the exact text with its two decimals.
 */
import { expect, test } from 'vitest'
import { convertTaxPrice } from './tax'

// 100 at 9 per cent as a price difference is 100 / 0.91 = 109.8901…, which gives 109.89 half up
// but 109.90 in mode '0'.
test.each([
  [100, 9, false, '4', false, '109.89'],
  [100, 9, false, '0', false, '109.90'],
  [100, 9, true, '4', false, '91.00'],
  [99.99, 6.5, true, '1', false, '93.49'],
  [99.99, 6.5, true, '0', false, '93.50'],
  [1000, 9, false, '4', true, '1090.00'],
  [100, 6, true, '4', true, '94.34'],
  [100, 6, true, '1', true, '94.33'],
  // In binary fractions this is a hair above 1.21, and would be rounded up.
  [1.1, 10, false, '0', true, '1.21'],
  ['', 9, true, '4', false, '0.00'],
  ['12.', '', false, '4', false, '12.00'],
  [100, 100, false, '4', false, '100.00'],
])(
  '%j at %j per cent (inclusive %s, rounding %s, tax %s) is %s',
  (amount, rate, inclusive, mode, tax, price) => {
    expect(convertTaxPrice(amount, rate, inclusive, mode, tax)).toBe(price)
  },
)
