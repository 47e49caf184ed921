/*
 * Keeps the point under a map's pin and its address in step, whether the page, a drag or the
 * phone's position moves it. Jumps are looked up at once and drags after a pause, but both go
 * through one `latest` lookup, so an answer for a point since left is dropped. The answer sets the
 * label, and reaches `onMove` only when there is an address.
 */
import { ref, shallowRef, watch } from 'vue'
import { debounced } from '@/async/debounced'
import { latest } from '@/async/latest'
import { once } from '@/async/once'
import { hideLoading, showLoading } from '@/kit/feedback'
import type { Coordinate } from '@/kit/map'
import { toast } from '@/kit/toast'
import { DEFAULT_CENTER, isSamePoint, roundCoordinate } from '@/utils/coordinates'
import { truncateText } from '@/utils/text'
import { requestReverseGeocode, type PointAddress } from '../lookup/geocoding'
import { locatePhone, requestLocationPermission } from '../lookup/locate'

const DRAG_PAUSE = 600

/** What lies under the pin, and who put it there. */
export interface MapMove extends PointAddress {
  point: Coordinate
  source: 'page' | 'drag' | 'locate'
}

/** Follows the point under a map's pin and looks up its address. Each new `wanted` point moves the pin. */
export function usePinAddress(wanted: () => Coordinate | undefined, onMove: (move: MapMove) => void) {
  const center = shallowRef(DEFAULT_CENTER)
  const label = ref('')
  // The last point whose address was found. A failed lookup empties it, so a drag that ends on the
  // same spot tries again.
  let told: Coordinate | undefined

  const lookup = latest(
    async (point: Coordinate, source: MapMove['source']) => ({
      point,
      source,
      address: await requestReverseGeocode(point),
    }),
    ({ address, ...move }) => {
      told = address && move.point
      const nearest = address?.nearby[0]
      label.value = truncateText(nearest?.name || nearest?.address || '', 20)
      if (address) onMove({ ...address, ...move })
      else if (move.source !== 'page') toast.show('地址识别失败，请稍后重试')
    },
  )

  const afterPause = debounced((point: Coordinate) => {
    if (!told || !isSamePoint(point, told)) void lookup.run(point, 'drag')
  }, DRAG_PAUSE)

  /** What is still being looked up is no longer under the pin. */
  function leavePoint() {
    afterPause.cancel()
    lookup.forget()
  }

  function dragTo(point: Coordinate) {
    leavePoint()
    center.value = point
    // The map keeps the exact point, while the lookup and the comparison with `told` use the
    // rounded one.
    afterPause(roundCoordinate(point))
  }

  function jumpTo(point: Coordinate, source: MapMove['source']) {
    // A drag still waiting would otherwise start its lookup after this one and take its place.
    afterPause.cancel()
    center.value = point
    return lookup.run(point, source)
  }
  watch(wanted, point => point && jumpTo(point, 'page'), { immediate: true })

  const locate = once(async () => {
    if (!(await requestLocationPermission())) return
    showLoading('定位中...', { mask: true })
    try {
      // `jumpTo` returns the lookup, so the loading mask stays until the address has been dealt
      // with too.
      await jumpTo(await locatePhone(), 'locate')
    } catch {
      toast.show('定位失败，请稍后重试')
    } finally {
      hideLoading()
    }
  })

  return { center, label, leavePoint, dragTo, locate: locate.run }
}
