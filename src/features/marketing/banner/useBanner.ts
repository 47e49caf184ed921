import { computed, ref, shallowRef } from 'vue'
import { latest } from '@/async/latest'
import { fetchAdResources, type AdResource } from '../ad-resources'
import { isEngineSlot, loadEngineAds, noteBrokenAd } from '../engine-slots'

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
 * The slides of a banner. Once they are loaded, they only grow fewer. The platform's own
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

  function keep(isWanted: (slide: AdResource) => boolean) {
    const shown = current.value
    slides.value = slides.value.filter(isWanted)
    const lastPlace = Math.max(0, slides.value.length - 1)
    index.value = shown && isWanted(shown) ? slides.value.indexOf(shown) : Math.min(index.value, lastPlace)
  }

  /** An advertiser's picture that can't be shown takes no turn. */
  function leaveOut(broken: AdResource) {
    if (!isEngineSlot(broken)) return
    void noteBrokenAd()
    keep(slide => slide !== broken)
  }

  return {
    slides,
    index,
    current,
    interval,
    isLoading: load.isRunning,
    drop: (unwanted: AdResource) => keep(slide => !isSameAd(unwanted, slide)),
    leaveOut,
  }
}
