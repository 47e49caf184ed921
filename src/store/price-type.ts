/*
 * Keeps the pricing units that are in use and finds them by type. The list is persisted, so a
 * filled one answers after a restart without asking the server. While it is empty,
 * `fetchPriceTypeList` goes to the shared load, and the lookup by item or name awaits that first.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { pricingTypeConfig, type PriceTypeItem } from '@/api/pricing/pricing'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from './account-key'

const LOGISTICS_PLATFORM = 10
const IN_USE = '10'

/** The pricing units of shipments, loaded once and kept until logout. */
export const usePriceTypeStore = defineStore(
  'priceType',
  () => {
    const priceTypeList = ref<PriceTypeItem[]>([])

    const load = sharedLoad(
      'price-types',
      async () => {
        const { model = [] } = await pricingTypeConfig({ platformCode: LOGISTICS_PLATFORM })
        // Compared as text, so an `enableStatus` of 10 and one of '10' both pass. A null or other
        // non-list becomes an empty list.
        return Array.isArray(model) ? model.filter(item => String(item.enableStatus) === IN_USE) : []
      },
      { owner: accountKey },
    )

    async function fetchPriceTypeList() {
      if (priceTypeList.value.length) return priceTypeList.value
      try {
        const list = await load()
        // An empty answer is not stored, so the length check above lets the next call load again.
        if (list.length) priceTypeList.value = list
        return list
      } catch (error) {
        console.warn('获取计价单位列表失败:', error)
        return []
      }
    }

    // Starts no load: undefined can also mean that the list isn't here yet.
    const getPriceTypeByType = (type?: number | string) =>
      type === undefined
        ? undefined
        : priceTypeList.value.find(item => String(item.pricingType) === String(type))

    async function getPriceTypeItemByType(type?: number | string) {
      if (type === undefined) return undefined
      await fetchPriceTypeList()
      return getPriceTypeByType(type)
    }

    return {
      priceTypeList,
      fetchPriceTypeList,
      getPriceTypeByType,
      getPriceTypeItemByType,
      getPriceTypeNameByType: async (type?: number | string) =>
        (await getPriceTypeItemByType(type))?.pricingTypeName,
      setPriceTypeList: (list: PriceTypeItem[]) => void (priceTypeList.value = list),
      clearPriceTypeList: () => void (priceTypeList.value = []),
    }
  },
  { persist: true },
)
