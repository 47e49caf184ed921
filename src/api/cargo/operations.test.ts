/*
 * Checks which count becomes the total of a page of goods: `totalCount` wins even when it is 0,
 * and `total` steps in when it is missing.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { queryTransportPlanGoodsList } from './goods-names'

// Vitest hoists this above the imports, so they load the mock.
vi.mock('@/kit/network')

const { answer } = fakePlatform()

test.each([
  [{ totalCount: 0, total: 5 }, 0],
  [{ total: 5 }, 5],
])('goods of transport plans answered with %j count %i', async (given, total) => {
  answer({ '/query-transport-plan-Goods-list': given })
  const query = { currentPage: 1, pageLength: 20, filterModel: { goodsName: '煤' } }
  expect((await queryTransportPlanGoodsList(query)).total).toBe(total)
})
