import { expect, test, vi } from 'vitest'
import { queryGoodsInfo, type RepostedGoods } from '@/api/goods/goods-repost'
import { findPublished } from './find-published'

vi.mock('@/api/goods/goods-repost')
vi.mock('./recent-goods', () => ({ newestGoods: async () => [{ goodsId: '1' }, { goodsId: '2' }] }))

const OTHER = { goodsSource: { goodsStatus: '30' }, goodsSourceExt: { traceGoodsId: 'other' } }

test.each<[string, RepostedGoods, string | undefined, string | undefined]>([
  ['a new one by its trace', { goodsSource: { goodsStatus: '30', traceGoodsId: 'T' } }, undefined, '2'],
  [
    'none that is only saved',
    { goodsSource: { goodsStatus: '10', traceGoodsId: 'T' } },
    undefined,
    undefined,
  ],
  ['none whose status is missing', { goodsSourceExt: { traceGoodsId: 'T' } }, undefined, undefined],
  [
    'a saved one that is published now, though its trace is missing',
    { goodsSource: { goodsStatus: '20' } },
    '7',
    '7',
  ],
  ['no saved one that still is', { goodsSource: { goodsStatus: '10', traceGoodsId: 'T' } }, '7', undefined],
])('finds %s', async (_, stored, goodsId, found) => {
  vi.mocked(queryGoodsInfo).mockImplementation(
    async asked => ({ succeed: true, model: asked.goodsId === '1' ? OTHER : stored }) as never,
  )
  expect(await findPublished({ goodsId, traceGoodsId: 'T' })).toBe(found)
})
