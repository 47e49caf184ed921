/*
 * Builds the function that labels a goods row with its name, category and packing. The category
 * tree is fetched in the background, and packs.value is read at each call, so a label made early
 * can lack names.
 */
import { fetchGoodsTypeTree, getGoodsCatalogName } from '@/features/cargo/goods-categories'
import { labelOf, useDictionary } from '@/features/platform/dictionaries'
import type { TmsGoodsRow } from '@/features/waybills/tms/form/goods'
import { orNothing } from '@/async/or-nothing'
import { textOr } from '@/utils/text'

/** "螺纹钢/钢材/裸装"; '' for a row without a name. */
export function useGoodsLabel() {
  const packs = useDictionary('pvx_pack_type')
  void orNothing(fetchGoodsTypeTree(), '获取货物类型失败:')
  return ({ name, category, pack }: TmsGoodsRow) =>
    name && [name, textOr(getGoodsCatalogName(category)), textOr(labelOf(packs.value, pack))].join('/')
}
