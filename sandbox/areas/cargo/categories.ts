/*
 * Turns a flat table of goods categories into a tree of two levels. The codes alone hold the
 * hierarchy, so a new category needs no other link to its group.
 */
import type { queryEnabledGoodsCategories } from '../../../src/api/cargo/goods-names'
import { ok } from '../../answer'
import { area } from '../../area'

/** Code → name. A category's code begins with that of its group. */
export const CATEGORIES: Record<string, string> = {
  '11': '建材',
  '1101': '水泥',
  '1102': '砂石',
  '1103': '砖瓦陶瓷',
  '1104': '木材',
  '12': '钢铁',
  '1201': '建筑钢材',
  '1202': '板材卷材',
  '1203': '管材型材',
  '13': '煤炭及矿产',
  '1301': '煤炭',
  '1302': '焦炭',
  '1303': '矿石矿粉',
  '14': '普货',
  '1401': '日用百货',
  '1402': '机械设备',
  '1403': '食品饮料',
  '1404': '粮食',
  '1405': '冷冻食品',
}

/**
 * Dropping two digits gives the parent: '1405' belongs to '14', and '14' to '', which is why
 * below('') finds the groups. A category whose group isn't in the table would not appear in the
 * tree.
 */
const below = (parent: string) =>
  Object.entries(CATEGORIES)
    .filter(([code]) => code.slice(0, -2) === parent)
    .map(([goodsCatelogCode, goodsCatelogName]) => ({ goodsCatelogCode, goodsCatelogName }))

const categories = area({
  tables: {
    dictionaries: { transport_type: { '3': '公路运输', '4': '铁路运输', '5': '水路运输', '7': '多式联运' } },
  },
})

categories.on<typeof queryEnabledGoodsCategories>('S /goods-category/query-enabled-by-platform', () =>
  ok(below('').map(group => ({ ...group, children: below(group.goodsCatelogCode) }))),
)

export default categories
