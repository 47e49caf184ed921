import { storeToRefs } from 'pinia'
import { shallowRef } from 'vue'
import { ANY_TIME } from '@/components/filter/periods'
import { newGoodsFilter, type GoodsListFilter } from '@/features/goods/list/filter'
import { useLastFilterStore } from '@/features/goods/list/last-filter'
import { goodsListPage } from '@/features/goods/pages'
import { onShow } from '@/kit/pages'

/**
 * A page that is opened for certain goods sources has a filter of its own, which finds them at any age. A switch of
 * the top tab drops it, until the page shows again.
 */
export function useListFilter() {
  const { goodsId = '', goodsParentId = '' } = goodsListPage.useQuery()
  if (!goodsId && !goodsParentId) return storeToRefs(useLastFilterStore()).filter

  const openedFor = (): GoodsListFilter => ({
    ...newGoodsFilter(),
    created: ANY_TIME,
    goodsId,
    goodsParentId,
  })
  const filter = shallowRef(openedFor())
  onShow(() => {
    if (!filter.value.goodsId && !filter.value.goodsParentId) filter.value = openedFor()
  })
  return filter
}
