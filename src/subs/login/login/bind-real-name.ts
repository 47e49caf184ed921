import { bindRealNameUser, type TokenInfo } from '@/api/account/account'
import { openPendingRecruit, openProfile } from '@/features/account/login/post-login'
import { bindRecruitInviteAfterLogin } from '@/features/account/login/invitation'
import { hideLoading } from '@/kit/feedback'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { telephoneLogin } from '@/features/account/login/enter'
import { useSystemStore } from '@/store/system'
import { useUserStore } from '@/store/user'
import { validatePhoneWithToast, validateSmsCodeWithToast } from '@/utils/validation'
import { showLoginLoading, showLoginSuccessToast } from './complete-login'

interface RealNameForm {
  /** The account that belongs to no person yet. */
  operator?: TokenInfo
  telephone: string
  smsVerificationCode: string
  isAgreed: boolean
  inviteCode: string
}

/** Logs the person in and ties the operator account to them. False when the dialog has to stay. */
export async function bindRealNameAndLogin(form: RealNameForm): Promise<boolean> {
  const { operator, telephone, smsVerificationCode, isAgreed, inviteCode } = form
  if (!validatePhoneWithToast(telephone) || !validateSmsCodeWithToast(smsVerificationCode)) return false
  if (!isAgreed) {
    toast.show('请先阅读并同意协议及政策')
    return false
  }

  const { userId = '', operatorId = '', loginName = '' } = operator ?? {}
  showLoginLoading()
  try {
    if (await telephoneLogin({ telephone, smsVerificationCode })) return false
    await bindRealNameUser({ userId, operatorId, updaterId: operatorId, updaterName: loginName })
  } catch (failure) {
    tellFailure(failure)
    return false
  } finally {
    hideLoading()
  }

  void useUserStore().loadUserInfo(true)
  void useSystemStore().fetchServiceTel()
  void bindRecruitInviteAfterLogin(inviteCode)
  showLoginSuccessToast()
  if (!(await openPendingRecruit())) await openProfile()
  return true
}
