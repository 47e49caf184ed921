import { defineStore } from 'pinia'
import { shallowRef, watch } from 'vue'
import { ANY_TIME } from '@/components/filter/periods'
import { newGoodsFilter, type GoodsListFilter } from '@/features/goods/list/filter'
import { goodsListPage } from '@/features/goods/pages'
import { onShow } from '@/kit/pages'
import { accountKey } from '@/store/account-key'

/** The next visit finds the filter of the last, unless another user or company makes it. */
const useLastFilterStore = defineStore('goods-list-filter', () => {
  const filter = shallowRef(newGoodsFilter())
  watch(accountKey, () => (filter.value = newGoodsFilter()))
  return { filter }
})

/** Each list has its own: one that lies open below another keeps what it was searched for. */
function useRememberedFilter(beginsAnew: boolean) {
  const last = useLastFilterStore()
  const filter = shallowRef(beginsAnew ? newGoodsFilter() : last.filter)
  const remember = () => void (last.filter = filter.value)
  watch(filter, remember, { flush: 'sync' })
  onShow(remember)
  return filter
}

/**
 * A page that is opened for certain goods sources has a filter of its own, which finds them at any age. A switch of
 * the top tab drops it, until the page shows again.
 */
export function useListFilter() {
  const { from, goodsId = '', goodsParentId = '' } = goodsListPage.useQuery()
  if (!goodsId && !goodsParentId) return useRememberedFilter(from === 'form')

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
