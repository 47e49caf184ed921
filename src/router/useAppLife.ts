import { watch } from 'vue'
import { advertising, checkAppVersion, checkQualification, esignReminder, push } from '@/hooks/later'
import { onAppHide, onAppLaunch, onAppShow } from '@/kit/app'
import { hideLoading, showLoading } from '@/kit/feedback'
import { redirectTo, reLaunch, topPage } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { useAppChannelStore } from '@/store/app-channel'
import { usePermissionStore } from '@/store/permission'
import { employeeLogin, switchSession, watchAccount } from '@/store/session'
import { useSystemStore } from '@/store/system'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { useTabBarPermissions } from '@/tabbar/useTabBarPermissions'
import { decodeOnce } from '@/utils/decoding'
import { refreshTrackChannel } from '@/utils/track'

/** The account to come back to after the company's papers were completed elsewhere. */
const PREVIOUS_LOGIN = 'previousLoginId'

/** What the app does when it starts, comes to the foreground and leaves it. */
export function useAppLife() {
  const token = useTokenStore()
  const user = useUserStore()
  const refreshTabs = useTabBarPermissions()

  watchAccount()
  watch([() => user.userModel?.userBaseId, () => user.companyModel?.companyId, () => user.accountType], () =>
    esignReminder.arm(),
  )
  advertising.prepareStartup()

  onAppLaunch(({ query }) => {
    useAppChannelStore().initFromNative()
    refreshTrackChannel()
    const handed = query.token ? takeToken(decodeOnce(query.token)) : Promise.resolve()
    void handed.then(async () => {
      if (token.isLogin) void useSystemStore().fetchServiceTel()
      await push.init()
      if (token.isLogin) await push.bindClientId({ force: true })
    })
    return handed
  })

  onAppShow(async () => {
    esignReminder.arm(true)
    if (await returnToPreviousAccount()) return
    advertising.reportActivation()
    advertising.scheduleStoreAttribution()
    checkAppVersion()
    if (token.isLogin) push.onAppForeground()
    else push.clearBindOnLogout()
    usePermissionStore().clearPermissionCache()
    await refreshTabs()
  })

  onAppHide(() => esignReminder.disarm())

  watch(topPage, page => page && checkQualification())
}

/** A token from the address that started the app: its session replaces the old one whole, or not at all. */
async function takeToken(token: string) {
  showLoading('正在登录...')
  await switchSession({ token }).catch(report)
  hideLoading()
}

/** False when there is none, or it can't be reached just now; then it waits for the next show. */
async function returnToPreviousAccount() {
  const loginId = storage.get<string>(PREVIOUS_LOGIN)
  if (!loginId) return false
  try {
    await employeeLogin({ loginId })
  } catch (error) {
    report(error)
    return false
  }
  storage.remove(PREVIOUS_LOGIN)
  await (topPage.value ? redirectTo : reLaunch)('/subs/user/select-account/index')
  return true
}

const report = (error: unknown) => console.error('[app]', error)
