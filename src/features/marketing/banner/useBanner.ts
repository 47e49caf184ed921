import { computed, ref, shallowRef } from 'vue'
import { latest } from '@/async/latest'
import { fetchAdResources, type AdResource } from '../ad-resources'
import { isEngineSlot, loadEngineAds } from '../engine-slots'

/** The home tab, the "我的" tab and the account centre. */
const LOCATIONS = { 10: 202, 20: 203, 30: 208 }
export type BannerPosition = keyof typeof LOCATIONS

const DEFAULT_SECONDS = 3

async function loadResources(position: BannerPosition) {
  try {
    return await fetchAdResources({ locationId: [LOCATIONS[position]] })
  } catch (error) {
    console.error('[Banner] 加载失败:', error)
    return []
  }
}

const isSameAd = (one: AdResource, other: AdResource) =>
  isEngineSlot(one) ? one.adSlotKey === other.adSlotKey : one.id === other.id

/**
 * The slides of a banner. They are loaded once; after that only the user's feedback changes them. The platform's own
 * don't wait for the engine's, so `onComplete` hears again when those have joined.
 */
export function useBanner(position: BannerPosition, onComplete: (slides: AdResource[]) => void) {
  const slides = shallowRef<AdResource[]>([])
  const index = ref(0)
  const current = computed<AdResource | undefined>(() => slides.value[index.value])
  /** How long the current slide stays, in ms. */
  const interval = computed(() => (Number(current.value?.showSecond) || DEFAULT_SECONDS) * 1000)

  function add(more: AdResource[]) {
    const shown = current.value
    slides.value = [...slides.value, ...more].sort((one, other) => one.sortNo - other.sortNo)
    index.value = shown ? slides.value.indexOf(shown) : 0
    onComplete(slides.value)
  }

  const fillSlots = latest(
    async (slots: AdResource[]) => (await Promise.all(slots.map(loadEngineAds))).flat(),
    ads => ads.length && add(ads),
  )
  const load = latest(loadResources, resources => {
    add(resources.filter(resource => !isEngineSlot(resource)))
    void fillSlots.run(resources.filter(isEngineSlot))
  })
  void load.run(position)

  function drop(unwanted: AdResource) {
    slides.value = slides.value.filter(slide => !isSameAd(unwanted, slide))
    index.value = Math.max(0, Math.min(index.value, slides.value.length - 1))
  }

  return { slides, index, current, interval, isLoading: load.isRunning, drop }
}
