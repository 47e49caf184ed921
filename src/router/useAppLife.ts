import { SELECT_ACCOUNT_PAGE } from '@/configs/routes'
import { returnToPreviousAccount } from '@/features/account/login/previous-account'
import { platformWebViewPage } from '@/features/h5/pages'
import { onAppHide, onAppLaunch, onAppShow } from '@/kit/app'
import { hideLoading, showLoading } from '@/kit/feedback'
import { redirectTo, reLaunch, topPage } from '@/kit/pages'
import { useAppChannelStore } from '@/features/platform/app-channel-store'
import { tellFailure } from '@/service'
import { usePermissionStore } from '@/store/permission'
import { switchSession, watchAccount } from '@/store/session'
import { useSystemStore } from '@/store/system'
import { useTokenStore } from '@/store/token'
import { useTabBarPermissions } from '@/tabbar/useTabBarPermissions'
import { decodeOnce } from '@/utils/routes/decoding'
import { refreshTrackChannel } from '@/utils/track'
import { followShortcut } from './shortcuts'

/** What the app does when it starts, comes to the foreground and leaves it. */
export function useAppLife() {
  const token = useTokenStore()
  const refreshTabs = useTabBarPermissions()

  watchAccount()

  onAppLaunch(({ query }) => {
    useAppChannelStore().initFromNative()
    refreshTrackChannel()
    const handed = query.token ? takeToken(decodeOnce(query.token)) : Promise.resolve()
    void handed.then(() => {
      if (token.isLogin) void useSystemStore().fetchServiceTel()
    })
    return handed
  })

  onAppLaunch(followShortcut)

  onAppShow(async () => {
    if (await leaveUnfinishedCompany()) return
    await refreshTabs()
  })

  // They may have changed by the time the user returns.
  onAppHide(() => usePermissionStore().markAsOld())
}

/** A token from the address that started the app: its session replaces the old one whole, or not at all. */
async function takeToken(token: string) {
  showLoading('正在登录...')
  await switchSession({ token }).catch(tellFailure)
  hideLoading()
}

/** Goes back from a company with unfinished papers, unless the user is completing them just now. */
async function leaveUnfinishedCompany() {
  if (`/${topPage.value?.route}` === platformWebViewPage.path) return false
  // After a failure as well: that page tries again, and nobody goes on in the company as if it were open to them.
  const leaves = await returnToPreviousAccount().catch((error: unknown) => (report(error), true))
  if (leaves) await (topPage.value ? redirectTo : reLaunch)(SELECT_ACCOUNT_PAGE)
  return leaves
}

const report = (error: unknown) => console.error('[app]', error)
