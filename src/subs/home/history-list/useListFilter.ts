import { defineStore, storeToRefs } from 'pinia'
import { shallowRef, watch } from 'vue'
import { ANY_TIME } from '@/components/filter/periods'
import { newGoodsFilter, type GoodsListFilter } from '@/features/goods/list/filter'
import { usePageQuery } from '@/hooks/usePageQuery'
import { accountKey } from '@/store/account-key'

/** The next visit finds the filter of the last, unless another user or company makes it. */
const useLastFilterStore = defineStore('goods-list-filter', () => {
  const filter = shallowRef(newGoodsFilter())
  watch(accountKey, () => (filter.value = newGoodsFilter()))
  return { filter }
})

/** A page that is opened for certain goods sources has a filter of its own, which finds them at any age. */
export function useListFilter() {
  const { goodsId = '', goodsParentId = '' } = usePageQuery<'goodsId' | 'goodsParentId'>()
  return goodsId || goodsParentId
    ? shallowRef<GoodsListFilter>({ ...newGoodsFilter(), created: ANY_TIME, goodsId, goodsParentId })
    : storeToRefs(useLastFilterStore()).filter
}
