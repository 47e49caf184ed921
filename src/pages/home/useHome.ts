import { computed, watch } from 'vue'
import { lazyPart } from '@/async/lazy-part'
import ClassicHome from '@/features/home/classic/ClassicHome.vue'
import ShipmentHome from '@/features/home/ShipmentHome.vue'
import { useHomeChoice } from '@/features/home/version/choice'
import WaitingHome from '@/features/home/WaitingHome.vue'
import { usePage } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { useSimpleStayTracking } from './useSimpleStayTracking'

/** The first two load their large parts later, so that the app's first paint can draw them. */
const HOMES = {
  classic: ClassicHome,
  new: ShipmentHome,
  simple: lazyPart(() => import('@/features/home/simple/SimpleShipmentHome.vue'), WaitingHome),
}

/** The home that the tab shows. What the user may do and which form their company has are asked anew at each show. */
export function useHome() {
  const page = usePage()
  const choice = useHomeChoice()
  watch([() => page.shown, accountKey], ([isShown]) => isShown && choice.refresh(), { immediate: true })
  useSimpleStayTracking(() => choice.home === 'simple')
  return computed(() => (choice.home ? HOMES[choice.home] : WaitingHome))
}
