import { defineStore } from 'pinia'
import { shallowRef, watch } from 'vue'
import { GOODS_LIST_PAGE } from '@/configs/routes'
import { redirectTo, type PageAddress } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { newGoodsFilter } from './filter'

/** The next visit to the list finds the filter of the last, unless another user or company makes it. */
export const useLastFilterStore = defineStore('goods-list-filter', () => {
  const filter = shallowRef(newGoodsFilter())
  const reset = () => void (filter.value = newGoodsFilter())
  watch(accountKey, reset)
  return { filter, reset }
})

/** From a form to the list, whose last filter might hide what has just been published. */
export function showNewGoods(open: (url: PageAddress) => Promise<unknown> = redirectTo) {
  useLastFilterStore().reset()
  return open(GOODS_LIST_PAGE)
}
