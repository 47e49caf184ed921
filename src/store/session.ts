import { watch } from 'vue'
import {
  changeSystemByLoginId,
  changeSystemWithToken,
  getUserInfo,
  matchOperatorAndChangeToken,
  type TokenModel,
  type UserInfoModel,
} from '@/api/account/account'
import { AssistantKey } from '@/configs/ai-gateway'
import type { EnvType } from '@/configs/environments'
import { HOME_PAGE, LOGIN_PAGE, WHITE_LIST_SWITCH } from '@/configs/routes'
import { clearClosedNotices } from './closed-notices'
import { forgetLoads } from '@/async/shared-load'
import { navigateTo, reLaunch, renewPages, switchTab, topPage } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { Stopped } from '@/utils/stopped'
import { accountKey } from './account-key'
import { checkedUser, personOf } from './user-model'
import { useEnvStore } from './env'
import { useGlobalMessageStore } from './global-message'
import { usePermissionStore } from './permission'
import { catchUp, keep } from './persistence'
import { usePriceTypeStore } from './price-type'
import { useSystemStore } from './system'
import { useTokenStore } from './token'
import { useUserStore } from './user'

/** What pages keep under a key of their own for the person who is logged in. */
const PERSONAL_KEYS = [
  'enterprise_form_cache',
  'waybill-goods-id',
  'waybill-waybill-status',
  'QT_GOODS_TRACK_CONTEXT',
  'QT_WAYBILL_TRACK_CONTEXT',
  'face_verify_delegation_cache',
  'previousLoginId',
  'live_cert_result',
  'live_market_result',
  'reward_face_check',
  'reward_face_result',
]

/** Whether a login must not become the session. Its token can ask for more. */
type IsBarred = (user: UserInfoModel, token: string) => boolean | Promise<boolean>

const OVERTAKEN = 'Another login or a logout came first'
let switches = 0

/**
 * Makes a login the app's session: token and user are replaced together, once the server has told who the token
 * belongs to. When that fails, or another login or a logout comes first, the old session stays and this rejects.
 * Unless the login is known to be the same person's, whoever else comes finds nothing of the user before. Resolves with
 * the user when `isBarred` says so: then the old session stays as well.
 */
export async function switchSession(
  model: TokenModel | undefined,
  { isSamePerson, isBarred }: { isSamePerson?: boolean; isBarred?: IsBarred } = {},
): Promise<UserInfoModel | undefined> {
  const token = model?.targetToken || model?.token
  const mine = ++switches
  const user = token ? checkedUser(await getUserInfo(token)) : undefined
  if (!token || !user) {
    toast.show('登录失败，请稍后重试')
    throw new Stopped('The login has no token or no user')
  }
  const isTurnedAway = await isBarred?.(user, token)
  catchUp()
  if (mine !== switches) throw new Stopped(OVERTAKEN)
  if (isTurnedAway) return user

  const before = personOf(useUserStore().userInfoModel)
  if (before && before !== personOf(user) && !isSamePerson) clearSession()
  stopLeaving()
  useTokenStore().setTokenModel({ ...model, token })
  useUserStore().acceptUser(user)
  return undefined
}

/** Rejects when the session has changed before the answer came. */
async function withinSession<T>(answer: Promise<T>): Promise<T> {
  const { token } = useTokenStore()
  const result = await answer
  if (token !== useTokenStore().token) throw new Stopped(OVERTAKEN)
  return result
}

/** Changes to another account of the same person, and resolves as `switchSession` does. */
export async function employeeLogin(
  { loginId, userBaseId }: { loginId: string; userBaseId?: string },
  isBarred?: IsBarred,
) {
  const { model } = await withinSession(changeSystemByLoginId(loginId, userBaseId))
  return switchSession(model, { isSamePerson: true, isBarred })
}

/** Exchanges the token for a fresh one, if the server gives one. */
export async function getLatestToken() {
  const { model } = await withinSession(matchOperatorAndChangeToken(useTokenStore().token))
  if (model?.token) await switchSession(model, { isSamePerson: true })
}

/** Exchanges the token for one that is made out to this app. */
export async function refreshSystemToken() {
  const userId = useUserStore().tokenInfoModel?.userId ?? ''
  const { model } = await withinSession(changeSystemWithToken(userId, useTokenStore().token))
  await switchSession(model, { isSamePerson: true })
}

export interface LeaveOptions {
  isBackHome?: boolean
  isRelaunch?: boolean
  /** Stays on the page, since the caller opens the next one. */
  stays?: boolean
  /** What the user reads once they have been led away. */
  reason?: string
}

const LEAVE_AFTER = 200
let leaving: ReturnType<typeof setTimeout> | undefined

/** Ends the session at once. Of a burst of calls only the last one leads away from the page. */
export function logout(options: LeaveOptions = {}) {
  catchUp()
  clearSession()
  stopLeaving()
  if (options.stays) return
  leaving = setTimeout(() => {
    leaving = undefined
    leave(options).catch(report)
  }, LEAVE_AFTER)
}

function stopLeaving() {
  clearTimeout(leaving)
  leaving = undefined
}

const report = (error: unknown) => console.error('[session]', error)

function clearSession() {
  forgetSession()
  PERSONAL_KEYS.forEach(storage.remove)
}

/** What this tab holds of it. */
function forgetSession() {
  switches++
  useUserStore().clearUserInfo()
  useTokenStore().clearToken()
  useSystemStore().clearServiceTel()
  clearClosedNotices()
  forgetLoads()
}

/** Takes over the session of another tab. Once the account is another, this tab starts over at home. */
export function followSession(tokenModel: TokenModel | null, model: UserInfoModel | null) {
  const token = useTokenStore()
  const user = useUserStore()
  const before = accountKey()

  if (token.token !== (tokenModel?.token ?? '')) {
    // Forgetting a user who has only got a fresh token would renew their pages for nothing.
    if (personOf(model) !== personOf(user.userInfoModel)) forgetSession()
    switches++
    stopLeaving()
    token.tokenModel = tokenModel
  }
  if (model && JSON.stringify(model) !== JSON.stringify(user.userInfoModel)) user.acceptUser(model)
  if (accountKey() === before || !topPage.value) return

  // At once: a form or a question that was meant for the old account must not be sent in the name of the new one.
  renewPages({ closesTop: true })
  useGlobalMessageStore().close()
  reLaunch(HOME_PAGE).catch(report)
  if (before) toast.show(token.isLogin ? '账号已在其他窗口切换' : '已在其他窗口退出登录')
}

/** Whatever changes the account, nothing that belongs to the old one stays, on no page either. */
export const watchAccount = () =>
  watch(
    accountKey,
    () => {
      useUserStore().clearAccountInfo()
      usePriceTypeStore().clearPriceTypeList()
      usePermissionStore().clearPermissionCache()
      keep(WHITE_LIST_SWITCH, undefined)
      Object.values(AssistantKey).forEach(storage.remove)
      renewPages()
    },
    { flush: 'sync' },
  )

async function leave({ isBackHome, isRelaunch, reason }: LeaveOptions) {
  if (isBackHome) await switchTab(HOME_PAGE)
  else if (isRelaunch) await reLaunch(LOGIN_PAGE)
  else if (`/${topPage.value?.route}` !== LOGIN_PAGE) await navigateTo(LOGIN_PAGE)
  if (reason) toast.show(reason, { duration: 2500 })
}

/** The server no longer takes a token. Only the current one ends the session. */
export function sessionRefused(token: string, reason: string) {
  catchUp()
  if (!leaving && token === useTokenStore().token) logout({ reason })
}

/** The next request goes to the new hosts, so the old token must be gone by then. */
export function switchEnv(environment: EnvType) {
  logout({ isRelaunch: true })
  useEnvStore().currentEnv = environment
}
