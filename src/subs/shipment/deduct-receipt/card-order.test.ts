/*
 * Checks the merging of stored cards with the usual ones and the reordering of only those shown.
 */
import { expect, test } from 'vitest'
import { mergeDeductCardOrder, withShownOrder } from './card-order'

test('stored cards come first, and those that a form hides keep their places', () => {
  const all = mergeDeductCardOrder([
    { funcCfgType: '10', funcModuleName: '', sortNo: 3 },
    { funcCfgType: '99', funcModuleName: '别的', sortNo: 2 },
    { funcCfgType: '40', funcModuleName: '回单', sortNo: 1 },
  ])
  expect(all.map(card => card.title)).toEqual(['回单', '运费抹零配置', '亏吨扣款配置', '固定扣款配置'])
  // The shown cards take slots 0 and 3 in their new order; the two between stay.
  const saved = withShownOrder(all, [all[3]!, all[0]!])
  expect(saved.map(card => card.key)).toEqual(['fixDet', 'zeroRounding', 'lossDeductible', 'receipt'])
})
