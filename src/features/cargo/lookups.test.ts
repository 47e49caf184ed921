/*
 * Checks the small lookups for transport types, goods categories and plates, with the account and
 * the category request mocked. The transport dictionary and the category tree live in module
 * state, so the order of the calls within a test matters.
 */
import { expect, test, vi } from 'vitest'
import { fetchGoodsTypeTree, getGoodsCatalogName } from './goods-categories'
import { formatPlateNumber, getPlateColorStyle } from './plates'
import { canFindDriverForTransportType, getTransportTypeName, setTransportTypeDict } from './transport-types'

vi.mock('@/store/account-key', () => ({ accountKey: () => 'somebody' }))
vi.mock('@/api/cargo/goods-names', () => ({
  queryEnabledGoodsCategories: async () => ({
    model: [
      {
        goodsCatelogCode: '01',
        goodsCatelogName: '建材',
        children: [{ goodsCatelogCode: 101, goodsCatelogName: ' 水泥 ' }],
      },
    ],
  }),
}))

test('the dictionary names a transport type before the fallback does', () => {
  // No dictionary is set yet, so 20 gets its fallback name, and '3' has none.
  expect([20, '3', null].map(getTransportTypeName)).toEqual(['多式联运', '', ''])
  setTransportTypeDict([{ dictValue: 20, valueName: '公铁联运' }])
  expect(['20', 30].map(getTransportTypeName)).toEqual(['公铁联运', '铁路运输'])
  expect([20, '5', '3', undefined].map(canFindDriverForTransportType)).toEqual([false, false, true, true])
})

test('a category is found at any depth, also after a restart', async () => {
  await fetchGoodsTypeTree()
  // Codes compare as trimmed text: ' 101' finds 101, but '1' doesn't find '01'.
  expect([' 101', '01', '1', ''].map(getGoodsCatalogName)).toEqual(['水泥', '建材', '', ''])
  // The fresh module hasn't loaded anything and takes its tree from storage.
  vi.resetModules()
  expect((await import('./goods-categories')).getGoodsCatalogName(101)).toBe('水泥')
})

test('a plate has its dot and its colour', () => {
  expect([' 苏E12345 ', '苏E', undefined].map(formatPlateNumber)).toEqual(['苏E·12345', '苏E', ''])
  expect(getPlateColorStyle(4)).toMatchObject({ hasBorder: true, isGradient: false })
  expect(getPlateColorStyle('77')).toEqual(getPlateColorStyle(2))
})
