import { defineStore } from 'pinia'
import { ref } from 'vue'
import { queryResourcePositionShown, recordResourcePositionShown } from '@/api/marketing/resources'
import { latest } from '@/async/latest'
import { AccountType } from '@/configs/business-enums'
import { onShow, usePage } from '@/kit/pages'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'

const NOVICE_GUIDE_RESOURCE_IDS = { ship: 505, my: 506 }
export type GuideName = keyof typeof NOVICE_GUIDE_RESOURCE_IDS

const log = (error: unknown) => console.warn('[新手引导] 初始化失败:', error)

/** The guides that each user has seen on this phone. */
const useNoviceGuideStore = defineStore(
  'novice-guide',
  () => ({ watchedArray: ref<Record<string, GuideName[]>>({}) }),
  { persist: true },
)

/** Shows a company's user the guide of a page once. `onSettled` runs once for each login, when it is out of the way. */
export function useNoviceGuide(name: GuideName, onSettled: () => void) {
  const page = usePage()
  const token = useTokenStore()
  const user = useUserStore()
  const store = useNoviceGuideStore()
  const isVisible = ref(false)
  let shownAt = 0
  let settledFor = ''

  const resourceId = NOVICE_GUIDE_RESOURCE_IDS[name]
  const shownRecord = { resourceId, resourceSource: 2, roleType: 10, clientType: 20 } as const
  const tellPlatform = () => void recordResourcePositionShown(shownRecord).catch(log)
  const userKey = () => user.userModel?.userBaseId ?? 'visitor'
  const watched = () => store.watchedArray[userKey()] ?? []

  async function isDue() {
    await user.loadUserInfo()
    if (user.accountType !== AccountType.COMPANY) return false
    if (!watched().includes(name))
      return Number((await queryResourcePositionShown(shownRecord)).model?.hasShown) !== 1
    // Told again, in case the platform didn't hear of it when the guide was shown.
    tellPlatform()
    return false
  }

  function settle() {
    if (!token.token || token.token === settledFor) return
    settledFor = token.token
    onSettled()
  }

  const check = latest(
    () => isDue().catch(log),
    // If the user has left the page meanwhile, this is checked again when they return.
    due => page.shown && (due ? (isVisible.value = true) : settle()),
  )
  onShow(() => token.isLogin && !isVisible.value && check.run())

  return {
    isVisible,
    noteShown() {
      shownAt = Date.now()
      globalTracker.track('exposure_Shipment_Guidance')
      store.watchedArray[userKey()] = [...watched(), name]
      tellPlatform()
    },
    finish() {
      isVisible.value = false
      settle()
      globalTracker.track('click_Shipping_Guidance', { view_duration: Date.now() - shownAt })
    },
  }
}
