import { APP_CONSTANTS } from '@/configs/app-constants'
import { orchPlatformRequest, post, publicRequest, type ApiResponse } from '@/service'
import { getLoginDeviceInfo } from '@/service/device-identifiers'
import type { TokenModel, UserInfoModel } from './account-types'

export type * from './account-types'

const { sysType, createSource } = APP_CONSTANTS

export interface SmsLoginForm {
  telephone: string
  smsVerificationCode: string
  inviteCode?: string
  channelCode?: string
}

export interface PasswordLoginForm {
  account: string
  /** As it was typed. */
  password: string
  channelCode?: string
  /** The picture code and the key of its picture. */
  verifyCode?: string
  verifyUuid?: string
}

const logIn = post<object, TokenModel>('public', '/account-login/by-telephone/sms')
const logInByPassword = post<object, TokenModel>('public', '/account-login/by-password')
const logInByOwnNumber = post<object, TokenModel>('public', '/account-login/login/one-click-login')

const withDevice = (form: object) => ({ ...form, ...getLoginDeviceInfo(), createSource })

export const loginBySms = async (form: SmsLoginForm) => (await logIn(withDevice(form))).model

export async function loginByPassword({ password, ...form }: PasswordLoginForm) {
  // The cipher comes when somebody logs in: the first screen doesn't need it.
  const { aesEncrypt } = await import('@/utils/encryption')
  return (await logInByPassword(withDevice({ ...form, password: aesEncrypt(password) }))).model
}

export const requestOneClickLogin = async (form: {
  uniOpenId: string
  uniAccessToken: string
  inviteCode?: string
}) => (await logInByOwnNumber(withDevice({ ...form, loginType: '10' }))).model

/** A session can be asked about before it is the app's: `asToken`. */
export const getUserInfo = async (asToken?: string) =>
  (await post<undefined, UserInfoModel>('shipper', '/mt-user/get-user-info')(undefined, { asToken })).model

/** The personal account behind an operator, for the campaign. */
export const getRecruitPersonalUserInfo = async () =>
  (
    await post<undefined, UserInfoModel>('shipper', '/mt-user/get-user-info')(undefined, {
      useRecruitPersonalToken: true,
    })
  ).model

const changeSystem = post<object, TokenModel>('public', '/account-login/change/system')

/** The token of another account of the same person. */
export const changeSystemByLoginId = (loginId: string, userBaseId?: string) =>
  changeSystem({ loginId, targetSysType: sysType, ...(userBaseId && { userBaseId }) })

/** The token of the personal account. */
export const changeSystemByUserId = (userId: string) => changeSystem({ userId, targetSysType: sysType })

export const changeSystemWithToken = (userId: string, token: string) =>
  changeSystem({ userId, token, targetSysType: sysType })

export const matchOperatorAndChangeToken = (token: string) =>
  post<object, TokenModel>(
    'public',
    '/account-login/match-operator-and-change-token',
  )({
    token,
    targetSysType: sysType,
  })

/** Opens the platform's page about the account's deletion. */
export const getAccountDeletionTicket = (
  loginId?: string,
  asToken?: string,
): Promise<ApiResponse<{ ticket?: string }>> =>
  orchPlatformRequest.post({
    url: '/token/change/system',
    data: { targetSysType: 'z0', ...(loginId && { loginId }) },
    asToken,
  })

/** The phone's own number, as the operator of its network confirms it. */
export const getOneClickMobile = post<
  { loginType: '10' | '40'; uniAccessToken?: string; uniOpenId?: string; appPhoneUrl?: string },
  { phoneNumber: string }[]
>('public', '/mobile/get-mobile')

export const AccountStatus = { UNREGISTERED: '0', NORMAL: '1', CANCELLED: '2' } as const

export const queryAccountStatus = post<{ telephone: string }, { accountStatus: string }>(
  'public',
  '/account-login/account-status/query',
)

/** Whether the next code or password of this account needs a picture code. */
export const checkPictureCodeRequired = async (account: string) =>
  (
    await post<object, { flag?: boolean }>(
      'public',
      '/account-login/verification-code/check',
    )({ account, sysType })
  ).model?.flag === true

/** The picture as a data address, or null when there is none. */
export async function fetchPictureCode(verifyUuid: string) {
  const { model } = await publicRequest.post<{ verificationCodes?: string[] }>({
    url: '/account-login/verification-code/fetch',
    data: { verifyUuid },
  })
  const picture = model?.verificationCodes?.[0]
  return picture ? `data:image/png;base64,${picture}` : null
}

export const SmsCodeType = {
  REGISTERED_OR_LOGIN: 'REGISTERED_OR_LOGIN',
  MODIFY_TELEPHONE: 'MODIFY_TELEPHONE',
  RESET_PASSWORD: 'RESET_PASSWORD',
} as const
export type SmsCodeType = keyof typeof SmsCodeType

export const sendLoginSmsCode = (form: {
  telephone: string
  verifyUuid?: string
  verifyCode?: string
  codeType?: SmsCodeType
}) =>
  post(
    'public',
    '/account-login/sms/verify-code/send',
  )({
    codeType: SmsCodeType.REGISTERED_OR_LOGIN,
    ...form,
    sysType,
    createSource,
  })

/** Ties an operator account to the person who uses it. */
export const bindRealNameUser = (form: {
  userId: string
  operatorId: string
  updaterId: string
  updaterName: string
}) => post('shipper', '/real-name/bind-user')({ onlyCheck: false, ...form })

export const bindInvitation = post<
  {
    inviteCode: string
    userbaseId: string
    accountType: number
    inviteeId: string
    inviteeName: string
    inviteeMobile: string
  },
  /** A whole address, or the key of a stored picture. */
  { landingPageImage?: string } | null
>('shipper', '/invite/bind', {
  gateway: '',
  urlPrefix: '/pvx-marketing-shipper',
  hideBusinessErrorToast: true,
})

/** The person behind an operator; null without an account of their own. */
export const findPlfUser = post<undefined, { plfUserId?: string } | null>(
  'shipper',
  '/plf-company-member-plf-usr/find-plf-user',
)

export const checkCompanyAuthorizeApplyExists = post<
  { sysType: string; companyId: string; userId: string },
  { existsFlag?: boolean; auditStatus?: string }
>('shipper', '/platform-fusion/check-company-authorize-apply-exists')
