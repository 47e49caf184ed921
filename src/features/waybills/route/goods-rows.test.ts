/*
 * A weight of '0' shows as a dash for the company's own waybill and as 0吨 for a consignor's whose
 * field may be seen.
 */
import { expect, test } from 'vitest'
import { goodsText } from './goods-rows'

const ROW = { goodsName: '螺纹钢', weight: '0', volume: '', packType: '', quantity: '12' }

test.each([
  [undefined, undefined, '螺纹钢/-/12件'],
  ['consignor', 'goodsName', '螺纹钢/0吨/12件'],
  ['consignor', '', '-'],
] as const)('goods without a weight, for the %s who may see "%s"', (side, allowViewFields, text) => {
  expect(goodsText({ side, allowViewFields }, ROW)).toBe(text)
})
