/*
 * Loads the map's code once the component is mounted, creates the map in its element and destroys
 * it when the component goes. A failure is logged and sets `hasFailed`; calling `load` again
 * clears that and makes another attempt.
 */
import { onBeforeUnmount, onMounted, ref, shallowRef, type Ref } from 'vue'
import { latest } from '@/async/latest'
import { settings } from '@/configs/settings'
import { loadMapEngine, type MapOptions, type PhoneMap } from '@/kit/map'

/** A map in the element, from the moment its code is there until its component goes. */
export function useMap(element: Readonly<Ref<HTMLElement | null>>, options: Omit<MapOptions, 'tiles'>) {
  const map = shallowRef<PhoneMap>()
  const hasFailed = ref(false)

  const creation = latest(loadMapEngine, ({ createMap }) => {
    map.value = createMap(element.value!, { ...options, tiles: settings.mapTiles })
  })

  async function load() {
    hasFailed.value = false
    try {
      await creation.run()
    } catch (error) {
      console.warn('[map] 地图初始化或绘制失败', error)
      hasFailed.value = true
    }
  }

  // Not earlier: `createMap` needs the element, which is there only after mounting.
  onMounted(load)
  onBeforeUnmount(() => map.value?.destroy())
  return { map, hasFailed, load }
}
