/*
 * Pins the limits of a fixed deduction and the choice among the places that may tell it. At 2 per
 * cent, 10 yuan per 吨 gives 10 × 35 × 2 / 100 = 7.
 */
import { expect, test } from 'vitest'
import {
  checkFixDeductRatioThreshold,
  maxFixDeductAmount,
  pickFixDeductRule,
  validateFixDeductAmount,
} from './fix-deduct'

test.each([
  ['车', 0.2],
  ['吨', 7],
  ['公斤', 7000],
])('at 10 yuan per %s the most is %d', (pricingUnitName, most) => {
  expect(maxFixDeductAmount({ exctaxUnitPrice: 10, pricingUnitName, threshold: 2 })).toBe(most)
})

test('the limit itself passes, a cent more does not', () => {
  expect(['7', '7.01'].map(amount => validateFixDeductAmount(amount, 7))).toEqual([
    '',
    '请输入>0的数字，上限7.00，最多2位小数',
  ])
  expect(['2', '2.01'].map(ratio => Boolean(checkFixDeductRatioThreshold(ratio, '2')))).toEqual([false, true])
})

test('a real deduction beats "none" in an earlier place', () => {
  const goods = {
    goodsSourceExt: { fixDetType: 0 },
    settlementInfo: { goodsFixDetCommand: { fixDetType: '1', fixDetAmt: 5 } },
  }
  // Type 0 in goodsSourceExt is passed over, so settlementInfo counts; its text '1' becomes a
  // number and its amount a text.
  expect(pickFixDeductRule(goods)).toMatchObject({ fixDetType: 1, fixDetAmt: '5' })
})
