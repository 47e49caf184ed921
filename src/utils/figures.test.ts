/*
 * Pins how amounts, rates and converted units come out, blanks and rounding included.
 */
import { expect, test } from 'vitest'
import {
  formatRatePercent,
  kgToTonnes,
  kmToMetres,
  mmToMetres,
  tonnesToKg,
  truncateTon4,
  yuan,
} from './figures'

// An explicit `decimals: undefined` overrides the usual two, so "12.50" loses its zero.
test.each([
  [1.005, {}, '1.01元'],
  [' 0 ', {}, '0.00元'],
  ['12.50', { decimals: undefined, unit: '' }, '12.5'],
  [null, {}, ''],
  [' ', { missing: '--' }, '--'],
  ['十元', { missing: '--' }, '--'],
])('the amount %j in the form %j reads %j', (amount, form, text) => {
  expect(yuan(amount, form)).toBe(text)
})

// Above 0 and up to 1 a rate is a fraction; 1.5 is already a percentage.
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

const conversions = { kgToTonnes, tonnesToKg, mmToMetres, kmToMetres, truncateTon4 }

// Rounding to twelve places before the cut keeps a difference just short of 0.56 from becoming
// 0.5599.
test.each([
  ['kgToTonnes', 1234, 1.234],
  ['tonnesToKg', 1.005, 1005],
  ['mmToMetres', 1005, 1.01],
  ['kmToMetres', NaN, undefined],
  ['truncateTon4', -1.23456, '1.2345'],
  ['truncateTon4', 30.57 - 30.01, '0.56'],
  ['truncateTon4', 0.00001, ''],
] as const)('%s of %d is %o', (name, value, result) => expect(conversions[name](value)).toBe(result))
