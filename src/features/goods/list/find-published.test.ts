import { expect, test, vi } from 'vitest'
import { queryGoodsInfo, type RepostedGoods } from '@/api/goods/goods-repost'
import { findPublished } from './find-published'
import { newestGoods } from './recent-goods'

vi.mock('@/api/goods/goods-repost')
vi.mock('./recent-goods', () => ({ newestGoods: vi.fn(async () => [{ goodsId: '1' }, { goodsId: '2' }]) }))

const OTHER = { goodsSource: { goodsStatus: '30' }, goodsSourceExt: { traceGoodsId: 'other' } }
const tracked = (goodsStatus?: string) => ({
  goodsSource: { goodsStatus },
  goodsSourceExt: { traceGoodsId: 'T' },
})

test.each<[string, RepostedGoods, string | undefined, unknown]>([
  ['a new one by its trace', tracked('30'), undefined, { goodsId: '2', isCancelled: false }],
  ['one that was cancelled since', tracked('80'), undefined, { goodsId: '2', isCancelled: true }],
  ['none that is only saved', tracked('10'), undefined, undefined],
  ['none whose status is missing', tracked(), undefined, undefined],
  [
    'a saved one that is published now, though its trace is missing',
    { goodsSource: { goodsStatus: '20' } },
    '7',
    { goodsId: '7', isCancelled: false },
  ],
  ['no saved one that still is', tracked('10'), '7', undefined],
])('finds %s', async (_, stored, goodsId, found) => {
  vi.mocked(queryGoodsInfo).mockImplementation(
    async asked => ({ succeed: true, model: asked.goodsId === '1' ? OTHER : stored }) as never,
  )
  expect(await findPublished({ goodsId, traceGoodsId: 'T', since: Date.now() })).toEqual(found)
})

test('can’t tell whether it stands behind ten newer ones', async () => {
  vi.mocked(newestGoods).mockResolvedValueOnce(Array(10).fill({ goodsId: '1' }))
  vi.mocked(queryGoodsInfo).mockResolvedValue({ succeed: true, model: OTHER } as never)
  await expect(findPublished({ traceGoodsId: 'T', since: Date.now() })).rejects.toThrow()
})
