/*
 * Checks how a goods source is found again after publishing, by its id or by its trace. The list
 * and the trace query are mocked, and find sets both up before each search. The last two tests
 * expect an error instead of undefined, because there the answer is uncertain.
 */
import { expect, test, vi } from 'vitest'
import { queryGoodsInfo } from '@/api/goods/goods-repost'
import { findPublished } from './find-published'
import { newestGoods } from './recent-goods'

vi.mock('@/api/goods/goods-repost')
vi.mock('./recent-goods')

const OTHER = { goodsId: '1', goodsStatus: '30' }

/**
 * Goods source 1 answers with otherTrace and any other with 'T', the trace searched for, so only a
 * row other than OTHER can match.
 */
async function find(listed: object[], goodsId?: string, otherTrace = 'other') {
  vi.mocked(newestGoods).mockResolvedValue(listed as never)
  vi.mocked(queryGoodsInfo).mockImplementation(
    async asked => ({ model: { traceGoodsId: asked.goodsId === '1' ? otherTrace : 'T' } }) as never,
  )
  return findPublished({ goodsId, traceGoodsId: 'T', since: Date.now() })
}

// Status 10 is filtered out before any comparison, so the last case ends with undefined even
// though the id matches.
test.each<[string, string, string | undefined, unknown]>([
  ['a new one by its trace', '30', undefined, { goodsId: '2', isCancelled: false }],
  ['one that was cancelled since', '80', undefined, { goodsId: '2', isCancelled: true }],
  ['none that is only saved', '10', undefined, undefined],
  ['a saved one that is published now', '20', '2', { goodsId: '2', isCancelled: false }],
  ['no saved one that still is', '10', '2', undefined],
])('finds %s', async (_, goodsStatus, goodsId, found) =>
  expect(await find([OTHER, { goodsId: '2', goodsStatus }], goodsId)).toEqual(found),
)

// Ten rows fill the page that is asked for, so an older match could lie beyond it.
test('can’t tell whether it stands behind ten newer ones', () =>
  expect(find(Array.from({ length: 10 }, () => OTHER))).rejects.toThrow())

test('can’t tell whether it is one whose trace isn’t told', () =>
  expect(find([OTHER], undefined, '')).rejects.toThrow())
