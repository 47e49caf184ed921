/*
 * Checks which buttons a goods card shows, and in what order, by joining their texts. Each case
 * lays a few changes over `published`, so a row states just what differs. The viewer is `OWNER`
 * and there is no scene unless a test gives one.
 */
import { expect, test } from 'vitest'
import type { Goods } from '../kinds'
import { selectGoodsCardActions } from './offered'
import type { GoodsScene, GoodsViewer } from './step'

const published: Goods = { goodsStatus: '30', publishMainBodyType: 10, entrustType: 10, enquiryType: 10 }
const OWNER = { permissions: [{ id: '163855186963811' }] }
const texts = (changes: Goods, viewer: GoodsViewer = OWNER, scene?: GoodsScene) =>
  selectGoodsCardActions({ ...published, ...changes }, viewer, scene)
    .map(({ text }) => text)
    .join(' ')

// Order counts, and an empty text means no buttons. 委托找车 comes second where the status lists it
// among the dealings, but after 取消货源 for status 100, where it is appended.
test.each<[Goods, string]>([
  [{}, '确认报价 指定司机 修改 再发一单 取消货源 取消指定 分享货源'],
  [{ enquiryType: 20, subentrustStatus: 20 }, '指定司机 委托找车 修改 再发一单 取消货源 取消指定 分享货源'],
  [
    { goodsStatus: '60', entrustType: 20, goodsQrCode: 'Q' },
    '确认报价 查看运单 修改 再发一单 取消货源 查看货源码 分享货源',
  ],
  [{ goodsStatus: '100', subentrustStatus: 30 }, '指定司机 修改 再发一单 取消货源 委托找车 分享货源'],
  [{ publishMainBodyType: 20, enquiryType: 20, subentrustStatus: 20 }, '确认报价 再发一单 取消货源'],
  [{ publishMainBodyType: 20, fullProcessFlag: 10 }, '取消货源'],
  [{ goodsStatus: '50', fullProcessFlag: 10, agentAuth: '20' }, ''],
  [{ goodsStatus: '10' }, '提交 取消货源'],
  [{ goodsStatus: '70' }, '再发一单 删除'],
  [{ goodsStatus: '70', entrustType: 20 }, '再发一单'],
  [{ goodsStatus: '90', subentrustStatus: 20 }, ''],
])('%o offers "%s"', (changes, offered) => expect(texts(changes)).toBe(offered))

test('simple goods take no quotes or designated drivers, and a person does not entrust them', () => {
  // The goods themselves can be entrusted, so the button that the second viewer lacks is down to
  // the company type.
  const simple = { tmplType: '50', subentrustStatus: 20 }
  expect(texts(simple, { companyType: '7' })).toBe('委托找车 修改 再发一单 取消货源 分享货源')
  expect(texts(simple, { companyType: '72' })).toBe('修改 再发一单 取消货源 分享货源')
})

test('deleting needs the function for this kind of goods', () => {
  // The viewer holds the same function both times; the invoice type alone decides whether it is
  // the right one.
  expect(texts({ goodsStatus: '80' })).toContain('删除')
  expect(texts({ goodsStatus: '80', invoiceType: 20 })).not.toContain('删除')
})

test("an order's board has its own words, and one button for the code", () => {
  // The missing `entrustType` counts as the user's own goods here. 查看分享码 is the text of two
  // actions, so seeing it once shows that the other was dropped.
  expect(texts({ entrustType: undefined, goodsQrCode: 'Q' }, OWNER, 'tmsFindCarBoard')).toBe(
    '确认报价 指定司机 修改 取消 取消指定 查看分享码',
  )
})
