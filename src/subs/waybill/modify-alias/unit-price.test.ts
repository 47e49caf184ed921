import { expect, test } from 'vitest'
import { sanitizeUnitPriceInput, validateUnitPrice } from './unit-price'

test.each([
  ['a1.2.3', '1.23', undefined],
  ['.5', '', '请输入运费单价'],
  ['0', '0', '运费单价必须大于0'],
  ['12.', '12.', '运费单价最多保留2位小数'],
  ['1000000000', '1000000000', '运费单价不能超过999999999.99'],
])('%j is taken as %j: %s', (typed, text, complaint) => {
  expect(sanitizeUnitPriceInput(typed)).toBe(text)
  expect(validateUnitPrice(text)).toBe(complaint)
})
