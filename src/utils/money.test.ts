/*
 * Pins how a rate reads, whether sent as a fraction, a percentage or no number.
 */
import { expect, test } from 'vitest'
import { formatRatePercent } from './money'

test.each([
  [0.05, '5.00%'],
  ['1', '100.00%'],
  [1.5, '1.5%'],
  [0, '0%'],
  ['abc', 'abc'],
  ['', '-'],
  [null, '-'],
])('the rate %j reads %j', (rate, text) => {
  expect(formatRatePercent(rate)).toBe(text)
})
