/*
 * Tests the fee tree of an unloading: the formula and subtotal that deductions and a subsidy lead
 * to, and which entries show.
 */
import { expect, test } from 'vitest'
import { buildUnloadFeeDetail } from './fee-trees'

const may = { collectDiff: false, loadDiff: true, unloadDiff: true, receiptDiff: true }

// Deductions below zero are added, so -10 reads + 10.00 in the formula. Parts that are 0 or
// undefined drop out of it, but the subtotal still says 0.00.
test.each([
  [50, 20, '1000.00 - 50.00 + 20.00', '-50.00'],
  [0, 0, '1000.00', '0.00'],
  [-10, undefined, '1000.00 + 10.00', '+10.00'],
  [undefined, undefined, '1000.00', '0.00'],
])('deductions of %s and a subsidy of %s', (deductSubtotal, subsFrtfee, formula, subtotal) => {
  const [freight] = buildUnloadFeeDetail(
    { unloadPayFrtfee: 1000, deductSubtotal, subsFrtfee },
    may,
    true,
  ).children
  expect([freight.amountExtra, freight.children[1].amount]).toEqual([formula, subtotal])
})

test('the price difference shows only with the right for that kind of receiving', () => {
  // A premium of 0 is still shown, so only the rights can hide the entry here.
  const names = (isFullTruck: boolean) =>
    buildUnloadFeeDetail({ premiumAmount: 0 }, may, isFullTruck).children.map(({ name }) => name)
  expect([names(true), names(false)]).toEqual([['运费金额'], ['卸车付运费', '卸车付差价']])
})
