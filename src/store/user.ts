import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { findPlfUser, getUserInfo, type UserInfoModel } from '@/api/account'
import { countUnreadMessages } from '@/api/messages'
import { getWalletOverview, type WalletModel } from '@/api/wallet'
import { AccountType, PlatformCode, RealNameStatus, CompanyRealnameStatus } from '@/configs/business-enums'
import { advertising, push } from '@/hooks/later'
import { setTrackPlfUserId, setUserTrack } from '@/utils/track'
import { useTokenStore } from './token'
import { displayName } from './user-name'
import { useVerificationStatusStore } from './verification-status'

interface PersonalAccountSnapshot {
  userBaseId: string
  loginId: string
  userName: string
}

const FRESH_FOR = 10 * 60_000
const NO_WALLET: WalletModel = { balance: '', bankNum: '', couponNum: '' }

/** Who is logged in: the person, the company and the organisations. */
export const useUserStore = defineStore(
  'user',
  () => {
    const userInfoModel = ref<UserInfoModel | null>(null)
    const walletModel = ref<WalletModel>({ ...NO_WALLET })
    const personalAccountSnapshot = ref<PersonalAccountSnapshot | null>(null)
    const notShowMessageHeaderNum = ref(0)
    const isShowMessageHeader = ref(false)
    /** The cooperator type chosen while an enterprise is created. */
    const carryCooperatorType = ref('')
    /** The carrier type of the current company: "30" (minimal edition), "90" or empty. */
    const userCarryType = ref('')

    const userModel = computed(() => userInfoModel.value?.mtUserDTO)
    const companyModel = computed(() => userInfoModel.value?.companyDTO)
    const memberModel = computed(() => userInfoModel.value?.memberDTO)
    const orchTokenInfoModel = computed(() => userInfoModel.value?.orchTokenInfoDTO)
    const tokenInfoModel = computed(() => userInfoModel.value?.tokenInfoDTO ?? orchTokenInfoModel.value)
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
    const canNavigateToLp = computed(() => {
      const belongs = belongOrgModel.value?.orgId
      return isAdmin.value || Boolean(belongs && belongs === defaultOrgModel.value?.orgId)
    })
    const userName = computed(() => displayName(userInfoModel.value))

    let loadedAt = 0
    let loading: { token: string; done: Promise<boolean> } | undefined
    let lastPushBindKey = ''

    /**
     * Loads the user again, at most every ten minutes unless forced. False when that failed. "background" ties
     * push to the account only when that has changed, "skip" leaves push alone.
     */
    async function saveUserInfo(force = false, mode?: 'skip' | 'background'): Promise<boolean> {
      const { token } = useTokenStore()
      if (!token) return false
      const running = loading?.token === token ? loading.done : undefined
      if (!running && !force && Date.now() - loadedAt < FRESH_FOR) {
        if (mode === 'background') bindPush()
        return true
      }
      const succeeded = await (running ?? startLoading(token))
      if (succeeded && mode !== 'skip') bindPush({ force: mode === undefined && !running })
      return succeeded
    }

    function startLoading(token: string) {
      const done = getUserInfo()
        .then(model => {
          // The answer to a session that has ended meanwhile.
          if (useTokenStore().token !== token) return false
          acceptUser(model)
          return true
        })
        .catch((error: unknown) => {
          console.error('[用户Store] ❌ 用户信息请求失败:', error)
          return false
        })
        .finally(() => {
          if (loading?.done === done) loading = undefined
        })
      loading = { token, done }
      return done
    }

    /** Takes over a user whom the server has just described. */
    function acceptUser(model: UserInfoModel) {
      const before = userModel.value?.userBaseId
      const userBaseId = model.mtUserDTO?.userBaseId ?? ''
      userInfoModel.value = model
      loadedAt = Date.now()
      rememberPersonalAccount()
      setUserTrack(userBaseId)
      advertising.setUser(userBaseId)
      if (before && before !== userBaseId) push.prepareAccountSwitch()
      void trackPlatformUser(userBaseId)
    }

    async function trackPlatformUser(userBaseId: string) {
      const answer = await findPlfUser().catch(() => undefined)
      if (userModel.value?.userBaseId === userBaseId)
        setTrackPlfUserId(answer?.model?.plfUserId?.trim() || userBaseId)
    }

    function bindPush({ force } = { force: false }) {
      const { userBaseId, loginId } = userModel.value ?? {}
      const key = `${userBaseId}:${loginId}`
      if (!userBaseId || (!force && key === lastPushBindKey)) return
      lastPushBindKey = key
      void push.bindClientId({ force })
      void refreshUnreadMessageCount()
    }

    function rememberPersonalAccount() {
      const user = userModel.value
      if (personalAccountSnapshot.value || !isPersonalAccount.value || !user?.userBaseId.trim()) return
      personalAccountSnapshot.value = {
        userBaseId: user.userBaseId.trim(),
        loginId: user.loginId.trim(),
        userName: user.userName?.trim() ?? '',
      }
    }

    async function refreshUnreadMessageCount() {
      const asked = userInfoModel.value
      if (!asked) return (notShowMessageHeaderNum.value = 0)
      try {
        const count = await countUnreadMessages()
        if (userInfoModel.value === asked) notShowMessageHeaderNum.value = count
      } catch (error) {
        console.error('[用户Store] 刷新未读消息数失败:', error)
      }
      return notShowMessageHeaderNum.value
    }

    async function saveWalletInfo() {
      const token = useTokenStore().token
      const { model } = await getWalletOverview()
      if (useTokenStore().token === token) walletModel.value = model
    }

    function clearUserInfo() {
      push.clearBindOnLogout()
      userInfoModel.value = null
      personalAccountSnapshot.value = null
      notShowMessageHeaderNum.value = 0
      useVerificationStatusStore().companyEnter = []
      setUserTrack()
      setTrackPlfUserId()
      advertising.setUser('')
      loadedAt = 0
      loading = undefined
      lastPushBindKey = ''
    }

    const clearWalletInfo = () => void (walletModel.value = { ...NO_WALLET })

    return {
      userInfoModel,
      walletModel,
      personalAccountSnapshot,
      notShowMessageHeaderNum,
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
      saveUserInfo,
      acceptUser,
      refreshUnreadMessageCount,
      saveWalletInfo,
      clearUserInfo,
      clearWalletInfo,
    }
  },
  { persist: true },
)
