/*
 * Pins one accepted price and one refusal for each rule, with its exact text. Number reads '12.'
 * as 12, so only the pattern refuses it.
 */
import { expect, test } from 'vitest'
import { validateUnitPrice } from './unit-price'

test.each([
  ['1.23', undefined],
  ['', '请输入运费单价'],
  ['0', '运费单价必须大于0'],
  ['12.', '运费单价最多保留2位小数'],
  ['1000000000', '运费单价不能超过999999999.99'],
])('the price %j: %s', (text, complaint) => {
  expect(validateUnitPrice(text)).toBe(complaint)
})
