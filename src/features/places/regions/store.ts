import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { getCityData, type RegionItem } from '@/api/places/regions'
import { sharedLoad } from '@/async/shared-load'
import { storage } from '@/kit/storage'
import { useEnvStore } from '@/store/env'
import { buildRegionTree } from './tree'

/** Holds the plain list, which other features read and write too. */
const STORAGE_KEY = 'map-data'

/** China's provinces, cities and districts: downloaded once, then kept on the phone. */
export const useRegionStore = defineStore('region', () => {
  const cities = shallowRef<RegionItem[]>([])
  const updatedAt = ref(0)
  const loading = ref(false)
  const loaded = computed(() => cities.value.length > 0)
  const tree = computed(() => buildRegionTree(cities.value))

  // Backwards, so that the first of a code counts.
  const byCode = computed(() => new Map(cities.value.map(city => [city.code, city] as const).reverse()))
  const byParent = computed(() => {
    const groups = new Map<string | undefined, RegionItem[]>()
    for (const city of cities.value) {
      const group = groups.get(city.parentCode)
      if (group) group.push(city)
      else groups.set(city.parentCode, [city])
    }
    return groups
  })

  const environment = () => useEnvStore().currentEnv
  const download = sharedLoad(
    'regions',
    async () => {
      const list = await getCityData(environment())
      if (!list.length) throw new Error('地区数据加载失败')
      storage.set(STORAGE_KEY, list)
      return list
    },
    { owner: environment },
  )

  function accept(list: RegionItem[]) {
    cities.value = list
    updatedAt.value = Date.now()
  }

  /** Resolves when the list is there; rejects when it can't be had. */
  async function ensureLoaded() {
    if (loaded.value) return
    const kept = storage.get(STORAGE_KEY)
    if (Array.isArray(kept) && kept.length) accept(kept)
    else await refreshRegions()
  }

  /** Downloads the list anew. When that fails, the old one stays. */
  async function refreshRegions() {
    loading.value = true
    try {
      accept(await download())
    } finally {
      loading.value = false
    }
  }

  return {
    cities,
    tree,
    loaded,
    updatedAt,
    loading,
    ensureLoaded,
    refreshRegions,
    getCityByNode: (code: string) => byCode.value.get(code),
    getCitiesByLevel: (level: number) => cities.value.filter(city => city.level === level),
    getChildrenByParentId: (code: string) => byParent.value.get(code) ?? [],
  }
})
