import { bindRealNameUser } from '@/api/account'
import { openRecruitPage, takePendingRecruitLink } from '@/features/post-login'
import { bindRecruitInviteAfterLogin } from '@/features/post-login/invitation'
import { hideLoading, showToast } from '@/kit/feedback'
import { navigateTo, switchTab } from '@/kit/pages'
import { telephoneLogin } from '@/store/session'
import { useSystemStore } from '@/store/system'
import { useUserStore } from '@/store/user'
import { validatePhoneWithToast, validateSmsCodeWithToast } from '@/utils/validation'
import { showLoginLoading, showLoginSuccessToast } from './complete-login'

interface PersonalAccountForm {
  telephone: string
  smsVerificationCode: string
  isAgreed: boolean
  inviteCode: string
}

/** Logs the person in and ties the operator account to him. False when the dialog has to stay. */
export async function createPersonalAccount(form: PersonalAccountForm): Promise<boolean> {
  const { telephone, smsVerificationCode, isAgreed, inviteCode } = form
  if (!validatePhoneWithToast(telephone) || !validateSmsCodeWithToast(smsVerificationCode)) return false
  if (!isAgreed) {
    showToast('请先阅读并同意协议及政策')
    return false
  }

  const user = useUserStore()
  const { userId = '', operatorId = '', loginName = '' } = user.tokenInfoModel ?? {}
  showLoginLoading()
  try {
    if (await telephoneLogin({ telephone, smsVerificationCode })) return false
    await bindRealNameUser({ userId, operatorId, updaterId: operatorId, updaterName: loginName })
  } catch {
    // Told by the request.
    return false
  } finally {
    hideLoading()
  }

  void user.saveUserInfo(true, 'background')
  void useSystemStore().fetchServiceTel()
  void bindRecruitInviteAfterLogin(inviteCode)
  showLoginSuccessToast()
  const recruit = takePendingRecruitLink()
  if (recruit) await openRecruitPage(recruit)
  else {
    await switchTab('/pages/profile/index')
    await navigateTo('/subs/user/profile/index')
  }
  return true
}
