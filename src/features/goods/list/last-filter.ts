import { defineStore } from 'pinia'
import { shallowRef, watch } from 'vue'
import { GOODS_LIST_PAGE } from '@/configs/routes'
import { redirectTo, type PageAddress } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { isSame } from '@/utils/records'
import { newGoodsFilter } from './filter'

/** The next visit to the list finds the filter of the last, unless another user or company makes it. */
export const useLastFilterStore = defineStore('goods-list-filter', () => {
  const filter = shallowRef(newGoodsFilter())

  /** A filter that is blank already stays: a list that lies open below would load again, and lose its place. */
  function reset() {
    const blank = newGoodsFilter()
    if (!isSame(filter.value, blank)) filter.value = blank
  }
  watch(accountKey, reset)

  return { filter, reset }
})

/** From a form to the list, whose last filter might hide what has just been published. */
export function showNewGoods(open: (url: PageAddress) => Promise<unknown> = redirectTo) {
  useLastFilterStore().reset()
  return open(GOODS_LIST_PAGE)
}
