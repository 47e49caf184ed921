/*
 * Checks the split between counts and cash. For 100 yuan, 3 waybills and 2 counts, 100 × 2 / 3 is
 * rounded to 66.67 and the cash is the remainder, 33.33, so the two add up to the fee.
 */
import { expect, test } from 'vitest'
import { cashierOrderOf } from './bill'

test.each([
  [100, 3, 5, { payMode: 20, discountQuantity: 3, discountAmount: '100', payAmount: '0' }],
  [90, 3, 2, { payMode: 30, discountQuantity: 2, discountAmount: '60', payAmount: '30' }],
  [100, 3, 2, { payMode: 30, discountQuantity: 2, discountAmount: '66.67', payAmount: '33.33' }],
  [0.3, 3, 0, { payMode: 10, discountQuantity: 0, discountAmount: '0', payAmount: '0.3' }],
  [100, 0, 5, { payMode: 10, discountQuantity: 0, discountAmount: '0', payAmount: '100' }],
])('%d yuan for %i waybills with %i counts', (entrustFee, waybillCount, counts, order) => {
  expect(cashierOrderOf({ entrustFee, waybillCount }, counts)).toMatchObject(order)
})
