import { computed, onScopeDispose, reactive, ref, watch } from 'vue'
import { checkPictureCodeRequired, type UserInfoModel } from '@/api/account/account'
import { once } from '@/async/once'
import { hideLoading } from '@/kit/feedback'
import { storage } from '@/kit/storage'
import { tellFailure } from '@/service'
import { useLoginStore } from '@/features/account/verification-codes/login-store'
import { passwordLogin, telephoneLogin } from '@/features/account/login/enter'
import { useUserStore } from '@/store/user'
import { getShipperTypeLabel } from '@/features/account/shipper-type'
import { globalTracker } from '@/utils/track'
import { SMS_CODE_LENGTH, validatePhoneWithToast, validateSmsCodeWithToast } from '@/utils/validation'
import { confirmCancelledAccountLogin } from './cancelled-account-confirm'
import { completeLogin, showLoginLoading, type LoginTarget } from './complete-login'
import {
  clearRememberedLogin,
  loadRememberedLogin,
  saveRememberedLogin,
} from '@/features/account/login/remembered-login'

export const LoginMode = { VERIFY_CODE_LOGIN: 0, PASSWORD_LOGIN: 1 } as const
export type LoginMode = (typeof LoginMode)[keyof typeof LoginMode]

const SHORTEST_PASSWORD = 6

interface Dialogs {
  askConsent: () => void
  closeConsent: () => void
  /** This user's account belongs to no person yet. */
  createAccount: (user: UserInfoModel) => void
  reloadPicture: () => void
}

/** What the login form holds, and what its button does. */
export function useLoginForm(target: LoginTarget, dialogs: Dialogs) {
  const store = useLoginStore()
  const mode = ref<LoginMode>(LoginMode.PASSWORD_LOGIN)
  const form = reactive({ account: '', password: '', smsVerificationCode: '', loginPicCode: '' })
  const isRemembered = ref(false)
  const isAgreed = ref(false)
  const needsPictureCode = ref(false)

  const isComplete = computed(() =>
    mode.value === LoginMode.PASSWORD_LOGIN
      ? form.account !== '' && form.password.length >= SHORTEST_PASSWORD
      : store.telephone !== '' && form.smsVerificationCode.length === SMS_CODE_LENGTH,
  )

  // Other forms use the store, too, and the next one to log in may be somebody else.
  onScopeDispose(() => (store.telephone = ''))
  watch(isAgreed, agreed => agreed && globalTracker.track('cargo_login_agreeBtnClick'))

  /** Without an answer the field stays as it is. */
  async function checkPictureCode() {
    if (!form.account) return
    const needed = await checkPictureCodeRequired(form.account).catch(() => needsPictureCode.value)
    needsPictureCode.value = needed
  }

  async function logInByPassword() {
    const { account, password, loginPicCode } = form
    const entry = await passwordLogin({
      account,
      password,
      channelCode: storage.get<string>('channelCode') ?? '',
      verifyCode: loginPicCode,
      verifyUuid: store.loginPicCodeUuid,
    }).catch(async (failure: unknown) => {
      tellFailure(failure)
      // After some failures the server wants a picture code, and a used one is spent.
      await checkPictureCode()
      form.loginPicCode = ''
      if (needsPictureCode.value) dialogs.reloadPicture()
      return 'failed' as const
    })
    if (typeof entry === 'string') return entry
    if (isRemembered.value) await saveRememberedLogin({ account, password })
    else clearRememberedLogin()
    form.loginPicCode = ''
    needsPictureCode.value = false
    return entry
  }

  async function logInBySms() {
    const { telephone } = store
    const { smsVerificationCode } = form
    if (!validatePhoneWithToast(telephone) || !validateSmsCodeWithToast(smsVerificationCode)) return 'failed'
    return telephoneLogin({
      telephone,
      smsVerificationCode,
      channelCode: storage.get<string>('channelCode') ?? '',
      ...(target.inviteCode && { inviteCode: target.inviteCode }),
    })
  }

  const submitLogin = once(async () => {
    const isSms = mode.value === LoginMode.VERIFY_CODE_LOGIN
    if (isSms && !(await confirmCancelledAccountLogin(store.telephone))) return dialogs.closeConsent()

    showLoginLoading()
    let isDone = false
    try {
      const barred = await (isSms ? logInBySms() : logInByPassword())
      if (typeof barred === 'string') return
      if (!barred) await completeLogin(target)
      isDone = !barred
      const company = barred ? barred.companyDTO : useUserStore().companyModel
      globalTracker.track('ch_consignor_login', { shipper_type: getShipperTypeLabel(company) })
      if (barred) dialogs.createAccount(barred)
      else if (!isRemembered.value) Object.assign(form, { account: '', password: '' })
    } finally {
      dialogs.closeConsent()
      if (!isDone) hideLoading()
    }
  })

  function logIn() {
    if (submitLogin.isRunning.value) return
    const loginType = mode.value === LoginMode.PASSWORD_LOGIN ? '账号密码登录' : '手机号登录'
    globalTracker.track('cargo_login_loginBtnClick', { login_type: loginType })
    if (isAgreed.value) return submitLogin.run()
    globalTracker.track('cargo_login_agreeWinPV')
    dialogs.askConsent()
  }

  function agreeAndLogIn() {
    globalTracker.track('cargo_login_agreeWin_agreeBtnClick')
    isAgreed.value = true
    return submitLogin.run()
  }

  /** What was typed stays. */
  async function restoreRememberPassword() {
    const login = await loadRememberedLogin()
    if (!login || form.account || form.password || store.telephone) return
    mode.value = LoginMode.PASSWORD_LOGIN
    isRemembered.value = true
    Object.assign(form, login)
    await checkPictureCode()
  }

  return {
    mode,
    form,
    isRemembered,
    isAgreed,
    needsPictureCode,
    isComplete,
    isBusy: submitLogin.isRunning,
    checkPictureCode,
    logIn,
    agreeAndLogIn,
    restoreRememberPassword,
  }
}
