/*
 * Checks the complaints about the publishing period and when the filter counts as active. Each
 * case changes a few fields of a new filter, whose period is the last 30 days.
 */
import { expect, test } from 'vitest'
import { ANY_TIME } from '@/components/filter/periods'
import { firstComplaint } from '@/utils/rules'
import { GOODS_FILTER_RULES, isFiltered, newGoodsFilter, type GoodsListFilter } from './filter'

const TOO_LONG = '发布时间范围不能超过90天'
const INCOMPLETE = '请选择完整的发布时间范围'

// A reversed period has a negative length and gets the same complaint as one that is too long. A
// number excuses only a period with neither end: with a start alone, goodsId '1' doesn't help.
test.each<[Partial<GoodsListFilter>, string | undefined]>([
  [{ created: '90days' }, undefined],
  [{ created: { start: '2026-01-01', end: '2026-04-02' } }, TOO_LONG],
  [{ created: { start: '2026-01-02', end: '2026-01-01' } }, TOO_LONG],
  [{ created: { start: '2026-01-01', end: '' }, goodsId: '1' }, INCOMPLETE],
  [{ created: ANY_TIME }, INCOMPLETE],
  [{ created: ANY_TIME, goodsParentId: '1' }, undefined],
])('%o gives %s', (changes, complaint) => {
  expect(firstComplaint(GOODS_FILTER_RULES, { ...newGoodsFilter(), ...changes })).toBe(complaint)
})

// The first case is lit by the default period alone.
test.each<[Partial<GoodsListFilter>, boolean]>([
  [{}, true],
  [{ created: ANY_TIME, goodsParentId: '1' }, false],
  [{ created: ANY_TIME, goodsParentId: '1', goodsStatusList: ['30'] }, true],
  [{ created: ANY_TIME, goodsId: '1' }, true],
])('%o lights the dot: %s', (changes, isLit) => {
  expect(isFiltered({ ...newGoodsFilter(), ...changes })).toBe(isLit)
})
