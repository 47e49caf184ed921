import { computed, ref, shallowRef } from 'vue'
import { ResourceOrigin } from '@/api/marketing/resources'
import { latest } from '@/async/latest'
import { advertising } from '@/store/later'
import { fetchAdResources, type AdResource } from '../ad-resources'

/** The home tab, the "我的" tab and the account centre. */
const LOCATIONS = { 10: 202, 20: 203, 30: 208 }
export type BannerPosition = keyof typeof LOCATIONS

const DEFAULT_SECONDS = 3

const canShow = async ({ resourceFrom, adSlotKey }: AdResource) =>
  resourceFrom !== ResourceOrigin.AD_ENGINE || (await advertising.loadAd(adSlotKey)).hasAd

async function loadSlides(position: BannerPosition) {
  try {
    const resources = await fetchAdResources({ locationId: [LOCATIONS[position]] })
    const shows = await Promise.all(resources.map(canShow))
    return resources.filter((_resource, index) => shows[index])
  } catch (error) {
    console.error('[Banner] 加载失败:', error)
    return []
  }
}

/** The slides of a banner. They are loaded once; after that only the user's feedback changes them. */
export function useBanner(position: BannerPosition, onComplete: (slides: AdResource[]) => void) {
  const slides = shallowRef<AdResource[]>([])
  const index = ref(0)
  const current = computed(() => slides.value[index.value])
  /** How long the current slide stays, in ms. */
  const interval = computed(() => (Number(current.value?.showSecond) || DEFAULT_SECONDS) * 1000)

  const load = latest(loadSlides, loaded => onComplete((slides.value = loaded)))
  void load.run(position)

  function drop({ id }: AdResource) {
    slides.value = slides.value.filter(slide => slide.id !== id)
    index.value = Math.max(0, Math.min(index.value, slides.value.length - 1))
  }

  return { slides, index, current, interval, isLoading: load.isRunning, drop }
}
