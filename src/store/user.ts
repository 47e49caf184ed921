/*
 * Holds the server's description of the logged-in user and derives from it the account type, the
 * certification and the organisations. A description is checked by `askForUser`, fetched through
 * the shared `load` and taken over by `acceptUser`; the computed values then follow
 * `userInfoModel`. The account can change while a request runs, so late answers are compared with
 * the current login, person or token before they are written. The refs that are returned form the
 * state stored with the token, while `accepted` and `countedFor` last only as long as the running
 * app.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { findPlfUser, getUserInfo, type UserInfoModel } from '@/api/account/account'
import { countUnreadMessages } from '@/api/platform/messages'
import { getWalletOverview, type WalletModel } from '@/api/payments/wallet'
import { AccountType, PlatformCode, RealNameStatus, CompanyRealnameStatus } from '@/configs/business-enums'
import { sharedLoad } from '@/async/shared-load'
import { asText } from '@/utils/text'
import { setTrackPlfUserId, setUserTrack } from '@/utils/track'
import { useTokenStore } from './token'
import { checkedUser, displayName, tokenInfoOf } from './user-model'
import { useVerificationStatusStore } from './verification-status'

interface PersonalAccountSnapshot {
  userBaseId: string
  loginId: string
  userName: string
}

/**
 * In milliseconds: 10 * 60,000 = 600,000, ten minutes.
 */
const FRESH_FOR = 10 * 60_000
const NO_WALLET: WalletModel = { balance: '', bankNum: '', couponNum: '' }

/**
 * Throws when the answer names nobody, so `loadUserInfo` reports a failure and the user already
 * held stays.
 */
async function askForUser() {
  const model = checkedUser(await getUserInfo())
  if (!model) throw new Error('The platform described no user')
  return model
}

/** Who is logged in: the person, the company and the organisations. Stored with the token. */
export const useUserStore = defineStore('user', () => {
  const userInfoModel = ref<UserInfoModel | null>(null)
  // A copy, since a ref makes the object it is given reactive and later writes would reach the
  // shared constant.
  const walletModel = ref<WalletModel>({ ...NO_WALLET })
  // The personal account seen first in this login. It outlives a change to a company account and
  // goes with `clearUserInfo`.
  const personalAccountSnapshot = ref<PersonalAccountSnapshot | null>(null)
  const unreadCount = ref(0)
  const isShowMessageHeader = ref(false)
  /** The cooperator type chosen while an enterprise is created. */
  const carryCooperatorType = ref('')
  /** The carrier type of the current company: "30" (minimal edition), "90" or empty. */
  const userCarryType = ref('')

  const userModel = computed(() => userInfoModel.value?.mtUserDTO)
  const companyModel = computed(() => userInfoModel.value?.companyDTO)
  const memberModel = computed(() => userInfoModel.value?.memberDTO)
  const orchTokenInfoModel = computed(() => userInfoModel.value?.orchTokenInfoDTO)
  const tokenInfoModel = computed(() => tokenInfoOf(userInfoModel.value))
  const belongOrgModel = computed(() => userInfoModel.value?.belongOrg)
  const currentOrgModel = computed(() => userInfoModel.value?.currentOrg)
  const defaultOrgModel = computed(() => userInfoModel.value?.defaultOrg)
  const accountType = computed(() => userModel.value?.accountType)
  const isPersonalAccount = computed(() => accountType.value === AccountType.PERSON)
  const isBindDefaultCompany = computed(() => userModel.value?.isDefaultCompany === true)
  const isBindPersonalAccount = computed(() => userModel.value?.isBindPersonalAccount === true)
  const isMtUser = computed(() => userModel.value?.isMtUser === true)
  const isLogisticsUser = computed(() => userModel.value?.platformCode === PlatformCode.LOGISTICS)
  const isRealName = computed(() => userModel.value?.realNameStatus === RealNameStatus.AUTH_SUCCESS)
  const isRealNameExpired = computed(() => userModel.value?.realNameStatus === RealNameStatus.AUTH_EXPIRED)
  const isAdmin = computed(() => userModel.value?.mtLevelType === '1')
  const isCompanyAuditPassed = computed(
    () => companyModel.value?.realnameStatus === CompanyRealnameStatus.AUTH_SUCCESS,
  )
  // Without a belonging organisation the ids aren't compared: two missing ids would be equal and
  // let anybody through.
  const canNavigateToLp = computed(() => {
    const belongs = belongOrgModel.value?.orgId
    return isAdmin.value || Boolean(belongs && belongs === defaultOrgModel.value?.orgId)
  })
  const userName = computed(() => displayName(userInfoModel.value))

  // The model last taken over, as it came. It is kept beside `userInfoModel` because that ref
  // gives back a reactive proxy, which is never identical to the plain object.
  let accepted: UserInfoModel | undefined
  /** The login whose unread messages have been counted. */
  let countedFor: string | undefined

  // The owner is a function, as the token changes during the life of the store.
  const load = sharedLoad('user', askForUser, {
    owner: () => useTokenStore().token,
    freshFor: FRESH_FOR,
  })

  /** Loads the user again, at most every ten minutes unless forced. False when that failed. */
  async function loadUserInfo(force = false): Promise<boolean> {
    // Without a login no request is sent, and the result is the same false as for a failure.
    if (!useTokenStore().isLogin) return false
    try {
      const model = await load({ force })
      // Several callers may receive the same object. Only the first takes it over, so the tracking
      // calls aren't repeated for it.
      if (model !== accepted) acceptUser(model)
      // Not awaited: the user counts as loaded even if the message count is slow or fails.
      if (userModel.value?.loginId !== countedFor) void refreshUnreadMessageCount()
      return true
    } catch (error) {
      console.error('[用户Store] ❌ 用户信息请求失败:', error)
      return false
    }
  }

  /** For when the server may have changed the user: no earlier answer counts any more, even if this one fails. */
  function reloadUser() {
    // Must come before the load, which could otherwise answer with the model it still holds as
    // fresh.
    load.forget()
    return loadUserInfo()
  }

  /** Takes over a user whom the server has just described. */
  function acceptUser(model: UserInfoModel) {
    const userBaseId = model.mtUserDTO?.userBaseId ?? ''
    accepted = model
    // Hands the model to the shared load too, since it can also come from outside `loadUserInfo`.
    load.accept(model)
    userInfoModel.value = model
    // Reads the computed values, so it has to follow the assignment of `userInfoModel`.
    rememberPersonalAccount()
    setUserTrack(userBaseId)
    void trackPlatformUser(userBaseId)
  }

  async function trackPlatformUser(userBaseId: string) {
    // A failed request becomes undefined, and the person's own `userBaseId` is tracked instead.
    const answer = await findPlfUser().catch(() => undefined)
    // Someone else may have logged in during the request; their tracking id mustn't be replaced by
    // this one.
    if (userModel.value?.userBaseId === userBaseId)
      setTrackPlfUserId(asText(answer?.model?.plfUserId) || userBaseId)
  }

  function rememberPersonalAccount() {
    const user = userModel.value
    // The first snapshot stays. A person with id 1 who then changes to a company account keeps the
    // snapshot of 1, because a company account ends here.
    if (personalAccountSnapshot.value || !isPersonalAccount.value || !user?.userBaseId) return
    const { userBaseId, loginId, userName = '' } = user
    personalAccountSnapshot.value = { userBaseId, loginId, userName }
  }

  async function refreshUnreadMessageCount() {
    const loginId = userModel.value?.loginId
    // Set before the request, so that a second `loadUserInfo` meanwhile doesn't count again. It
    // also stays after a failure: the next count then needs a direct call or another login.
    countedFor = loginId
    if (!userModel.value) return (unreadCount.value = 0)
    try {
      const count = await countUnreadMessages()
      // A count that arrives after a change of login is dropped, and the caller gets the number
      // currently held.
      if (userModel.value?.loginId === loginId) unreadCount.value = count
    } catch (error) {
      console.error('[用户Store] 刷新未读消息数失败:', error)
    }
    return unreadCount.value
  }

  // Errors aren't caught here but reach the caller, with the old wallet left in place.
  async function loadWalletInfo() {
    const token = useTokenStore().token
    const { model } = await getWalletOverview()
    // Fields that the answer lacks become empty texts instead of keeping their former values.
    if (useTokenStore().token === token) walletModel.value = { ...NO_WALLET, ...model }
  }

  function clearUserInfo() {
    userInfoModel.value = null
    personalAccountSnapshot.value = null
    unreadCount.value = 0
    setUserTrack()
    setTrackPlfUserId()
    // With `countedFor` empty, the same login is counted afresh when it returns.
    accepted = countedFor = undefined
    load.forget()
  }

  /** What is known of the account beside the user themselves. */
  function clearAccountInfo() {
    walletModel.value = { ...NO_WALLET }
    carryCooperatorType.value = ''
    userCarryType.value = ''
    useVerificationStatusStore().certificationSteps = []
  }

  return {
    userInfoModel,
    walletModel,
    personalAccountSnapshot,
    unreadCount,
    isShowMessageHeader,
    carryCooperatorType,
    userCarryType,
    userModel,
    companyModel,
    memberModel,
    tokenInfoModel,
    orchTokenInfoModel,
    belongOrgModel,
    currentOrgModel,
    defaultOrgModel,
    accountType,
    isPersonalAccount,
    isBindDefaultCompany,
    isBindPersonalAccount,
    isMtUser,
    isLogisticsUser,
    isRealName,
    isRealNameExpired,
    isAdmin,
    isCompanyAuditPassed,
    canNavigateToLp,
    userName,
    loadUserInfo,
    reloadUser,
    acceptUser,
    refreshUnreadMessageCount,
    loadWalletInfo,
    clearUserInfo,
    clearAccountInfo,
  }
})
