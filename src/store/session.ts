import { watch } from 'vue'
import {
  changeSystemByLoginId,
  getUserInfo,
  matchOperatorAndChangeToken,
  type TokenModel,
} from '@/api/account/account'
import type { EnvType } from '@/configs/environments'
import { HOME_PAGE, LOGIN_PAGE, WHITE_LIST_SWITCH } from '@/configs/routes'
import { clearClosedNotices } from './closed-notices'
import { forgetLoads } from '@/async/shared-load'
import { showToast } from '@/kit/feedback'
import { navigateTo, reLaunch, renewPages, switchTab, topPage } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { accountKey } from './account-key'
import { useEnvStore } from './env'
import { usePermissionStore } from './permission'
import { usePriceTypeStore } from './price-type'
import { useSystemStore } from './system'
import { useTokenStore } from './token'
import { useUserStore } from './user'

/** What pages keep under a key of their own for the person who is logged in. */
const PERSONAL_KEYS = [
  'enterprise_form_cache',
  'waybill-goods-id',
  'waybill-waybill-status',
  'company-id-online',
  'previousLoginId',
  'live_cert_result',
  'live_market_result',
]

const OVERTAKEN = 'Another login or a logout came first'
let switches = 0

/**
 * Makes a login the app's session: token and user are replaced together, once the server has told who the token
 * belongs to. When that fails, or another login or a logout comes first, the old session stays and this rejects.
 * Unless the login is known to be the same person's, whoever else comes finds nothing of the user before.
 */
export async function switchSession(
  model: TokenModel | undefined,
  { isSamePerson = false } = {},
): Promise<void> {
  const token = model?.targetToken || model?.token
  const mine = ++switches
  const user = token ? await getUserInfo(token) : undefined
  if (!token || !user?.mtUserDTO?.userBaseId) {
    showToast('登录失败，请稍后重试')
    throw new Error('The login has no token or no user')
  }
  if (mine !== switches) throw new Error(OVERTAKEN)

  const before = useUserStore().userModel?.userBaseId
  if (before && before !== user.mtUserDTO.userBaseId && !isSamePerson) clearSession()
  stopLeaving()
  useTokenStore().setTokenModel({ ...model, token })
  useUserStore().acceptUser(user)
}

/** What is asked for in the name of a session is worth nothing once that has ended. */
async function withinSession<T>(answer: Promise<T>): Promise<T> {
  const { token } = useTokenStore()
  const result = await answer
  if (token !== useTokenStore().token) throw new Error(OVERTAKEN)
  return result
}

/** Changes to another account of the same person. */
export async function employeeLogin({ loginId, userBaseId }: { loginId: string; userBaseId?: string }) {
  const { model } = await withinSession(changeSystemByLoginId(loginId, userBaseId))
  await switchSession(model, { isSamePerson: true })
}

/** Exchanges the token for a fresh one, if the server gives one. */
export async function getLatestToken() {
  const { model } = await withinSession(matchOperatorAndChangeToken(useTokenStore().token))
  if (model?.token) await switchSession(model, { isSamePerson: true })
}

export interface LeaveOptions {
  isBackHome?: boolean
  isRelaunch?: boolean
}

const LEAVE_AFTER = 200
let leaving: ReturnType<typeof setTimeout> | undefined

/** Ends the session at once. Of a burst of calls only the last one leads away from the page. */
export function logout(options: LeaveOptions = {}) {
  clearSession()
  stopLeaving()
  leaving = setTimeout(() => {
    leaving = undefined
    leave(options).catch((error: unknown) => console.error('[session]', error))
  }, LEAVE_AFTER)
}

function stopLeaving() {
  clearTimeout(leaving)
  leaving = undefined
}

function clearSession() {
  switches++
  useUserStore().clearUserInfo()
  useTokenStore().clearToken()
  PERSONAL_KEYS.forEach(storage.remove)
  useSystemStore().clearServiceTel()
  clearClosedNotices()
  forgetLoads()
}

/** Whatever changes the account, nothing that belongs to the old one stays, on no page either. */
export const watchAccount = () =>
  watch(
    accountKey,
    () => {
      useUserStore().clearAccountInfo()
      usePriceTypeStore().clearPriceTypeList()
      usePermissionStore().clearPermissionCache()
      storage.remove(WHITE_LIST_SWITCH)
      renewPages()
    },
    { flush: 'sync' },
  )

async function leave({ isBackHome, isRelaunch }: LeaveOptions) {
  if (isBackHome) await switchTab(HOME_PAGE)
  else if (isRelaunch) await reLaunch(LOGIN_PAGE)
  else if (`/${topPage.value?.route}` !== LOGIN_PAGE) await navigateTo(LOGIN_PAGE)
}

/** The server no longer takes a token. Only the current one ends the session. */
export function sessionRefused(token: string): boolean {
  if (leaving || token !== useTokenStore().token) return false
  logout()
  return true
}

/** The next request goes to the new hosts, so the old token must be gone by then. */
export function switchEnv(environment: EnvType) {
  logout({ isRelaunch: true })
  useEnvStore().currentEnv = environment
}
