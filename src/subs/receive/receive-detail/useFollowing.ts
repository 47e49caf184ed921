import { watch } from 'vue'
import { useLoaded } from '@/hooks/useLoaded'

/** A card's own load, which starts again whenever the page has its waybill anew. */
export function useFollowing<Data>(waybill: () => object, load: () => Promise<Data>) {
  const loaded = useLoaded(load)
  watch(waybill, loaded.refresh)
  return loaded
}
