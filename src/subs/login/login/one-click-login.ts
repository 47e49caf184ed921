import { requestOneClickLogin } from '@/api/account/account'
import { bindRecruitInviteAfterLogin } from '@/features/account/login/invitation'
import { oneClickAgreement } from '@/features/account/login/one-click-agreement'
import { hideLoading } from '@/kit/feedback'
import { NotAvailable } from '@/kit/not-available'
import { AuthorizationClosed, authorizeOwnNumber } from '@/kit/abilities/phone-login'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { enter } from '@/features/account/login/enter'
import { useSystemStore } from '@/store/system'
import { useTimerStore } from '@/features/account/verification-codes/timer-store'
import { globalTracker } from '@/utils/track'
import {
  personalAccountLogin,
  showLoginLoading,
  showLoginSuccessToast,
  type LoginTarget,
} from './complete-login'

export async function startOneClickLogin({ redirectUrl, inviteCode }: LoginTarget) {
  globalTracker.track('cargo_login_oneClickBtnClick')
  const authorization = await authorizeOwnNumber({
    buttonText: '本机号码一键登录',
    agreement: oneClickAgreement(),
    onShown: () => globalTracker.track('cargo_oneClickPV'),
  }).catch(explain)
  if (!authorization) return

  globalTracker.track('cargo_oneClick_oneClickBtnClick')
  showLoginLoading('正在登录...')
  try {
    const login = await requestOneClickLogin({
      uniOpenId: authorization.openid,
      uniAccessToken: authorization.access_token,
      ...(inviteCode && { inviteCode }),
    })
    if (await enter(login)) return hideLoading()
  } catch (failure) {
    hideLoading()
    return tellFailure(failure)
  }

  useTimerStore().stopTimer()
  void useSystemStore().fetchServiceTel()
  await personalAccountLogin(redirectUrl)
  void bindRecruitInviteAfterLogin(inviteCode)
  showLoginSuccessToast()
}

function explain(error: unknown) {
  if (error instanceof NotAvailable) toast.error('当前环境不支持一键登录')
  else if (error instanceof AuthorizationClosed) {
    globalTracker.track('cargo_oneClick_otherBtnClick')
    globalTracker.track('cargo_loginPV')
  } else toast.error('登录失败，请重试')
}
