import { changeSystemByUserId } from '@/api/account/account'
import { findCompanyOperatorList } from '@/api/account/companies'
import { SmeCompanyType } from '@/configs/business-enums'
import { PROFILE_PAGE } from '@/configs/routes'
import { checkLogisticsUserAuthorization } from '@/features/account/login/logistics-authorization'
import {
  clearPendingRecruitLink,
  navigateAfterLogin,
  openPendingRecruit,
  type AfterLogin,
} from '@/features/account/login/post-login'
import { bindRecruitInviteAfterLogin } from '@/features/account/login/invitation'
import { hideLoading, showLoading } from '@/kit/feedback'
import { reLaunch } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { employeeLogin, getLatestToken, switchSession } from '@/store/session'
import { useSystemStore } from '@/store/system'
import { useTimerStore } from '@/features/account/verification-codes/timer-store'
import { useUserStore } from '@/store/user'

/** What the login page was opened with. */
export interface LoginTarget {
  redirectUrl: string
  inviteCode: string
}

export const showLoginLoading = (text = '登录中...') => showLoading(text, { mask: true })

export function showLoginSuccessToast() {
  hideLoading()
  toast.success('登录成功')
}

/** Leads a user who has just logged in to where they wanted to go. */
export async function completeLogin({ redirectUrl, inviteCode }: LoginTarget) {
  const user = useUserStore()
  storage.set('firstEnterHome', true)
  useTimerStore().stopTimer()
  void useSystemStore().fetchServiceTel()

  if (await checkLogisticsUserAuthorization()) {
    clearPendingRecruitLink()
    void bindRecruitInviteAfterLogin(inviteCode)
  } else if (user.isPersonalAccount) {
    await personalAccountLogin(redirectUrl)
    void bindRecruitInviteAfterLogin(inviteCode)
  } else if (user.isMtUser) {
    void user.loadUserInfo()
    void bindRecruitInviteAfterLogin(inviteCode)
    await navigateAfterLogin({ redirectUrl, isToRealName: takeRealNameWish() })
  } else {
    // The invitation is for the account that has just logged in, not for the person behind it.
    void bindRecruitInviteAfterLogin(inviteCode)
    await switchSession((await changeSystemByUserId(user.tokenInfoModel?.userId ?? '')).model, {
      isSamePerson: true,
    })
    void user.loadUserInfo()
    await navigateAfterLogin({ redirectUrl, isToRealName: takeRealNameWish() })
  }
  showLoginSuccessToast()
}

/** A person works in the company that is their default, if there is one. */
export async function personalAccountLogin(redirectUrl: string) {
  try {
    const fallback = await enterDefaultCompany()
    if (!fallback) return
    void useUserStore().loadUserInfo()
    await navigateAfterLogin({ redirectUrl, isToRealName: takeRealNameWish(), fallback })
  } catch (error) {
    console.error('[login]', error)
    if (!(await openPendingRecruit())) await reLaunch(PROFILE_PAGE)
  }
}

/** Where to go without another wish; undefined when the user has been sent to another platform. */
async function enterDefaultCompany(): Promise<AfterLogin['fallback']> {
  const { userModel, companyModel } = useUserStore()
  const { loginId = '', accountType = 0 } = userModel ?? {}
  const { model: companies } = await findCompanyOperatorList({ loginId, accountType })
  const company = companies?.find(({ defaultCompanyFlag }) => Number(defaultCompanyFlag) === 1)
  if (!company) return companyModel?.companyType === SmeCompanyType.PERSONAL ? 'home' : 'profile'

  await employeeLogin({ loginId: company.loginId })
  if (await checkLogisticsUserAuthorization()) {
    clearPendingRecruitLink()
    return undefined
  }
  await getLatestToken()
  return 'home'
}

/** Whether the user who has logged in came from a link that asks them to certify their real name. It counts once. */
function takeRealNameWish() {
  const key = 'postViewData'
  const wisher = storage.get<{ id?: string }>(key)?.id
  if (!wisher || String(wisher) !== useUserStore().userModel?.userBaseId) return false
  storage.remove(key)
  return true
}
