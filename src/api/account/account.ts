import { APP_CONSTANTS } from '@/configs/app-constants'
import { post } from '@/service'
import { getLoginDeviceInfo } from '@/service/device-identifiers'
import type { UserInfoModel } from './account-types'
import {
  changeSystem,
  exchangeOperatorToken,
  issueSystemTicket,
  logInByEncryptedPassword,
  logInByOwnNumber,
  logInBySmsCode,
  queryPictureCodeNeed,
  queryPictureCodes,
  requestLoginSms,
  type OneClickLoginForm,
  type PasswordLoginForm,
  type PictureCode,
  type SmsLoginForm,
} from './login'

export type * from './account-types'
export type { PasswordLoginForm, SmsLoginForm }

const { sysType, createSource } = APP_CONSTANTS

const withDevice = <Form>(form: Form) => ({ ...form, ...getLoginDeviceInfo(), createSource })

export const loginBySms = async (form: SmsLoginForm) => (await logInBySmsCode(withDevice(form))).model

export async function loginByPassword({ password, ...form }: PasswordLoginForm) {
  // The cipher comes when somebody logs in: the first screen doesn't need it.
  const { aesEncrypt } = await import('@/utils/crypto/encryption')
  return (await logInByEncryptedPassword(withDevice({ ...form, password: aesEncrypt(password) }))).model
}

export const requestOneClickLogin = async (form: OneClickLoginForm) =>
  (await logInByOwnNumber({ ...withDevice(form), loginType: '10' })).model

export const queryUserInfo = post<undefined, UserInfoModel>('shipper', '/mt-user/get-user-info')

/** With `asToken` it asks about a session that isn't the app's yet. */
export const getUserInfo = async (asToken?: string) => (await queryUserInfo(undefined, { asToken })).model

/** The personal account behind an operator, for the campaign. */
export const getRecruitPersonalUserInfo = async () =>
  (await queryUserInfo(undefined, { useRecruitPersonalToken: true })).model

/** The token of another account of the same person. */
export const changeSystemByLoginId = (loginId: string, userBaseId?: string) =>
  changeSystem({ loginId, targetSysType: sysType, ...(userBaseId && { userBaseId }) })

/** The token of the personal account. */
export const changeSystemByUserId = (userId: string) => changeSystem({ userId, targetSysType: sysType })

export const changeSystemWithToken = (userId: string, token: string) =>
  changeSystem({ userId, token, targetSysType: sysType })

export const matchOperatorAndChangeToken = (token: string) =>
  exchangeOperatorToken({ token, targetSysType: sysType })

/** Opens the platform's page about the account's deletion. */
export const getAccountDeletionTicket = (loginId?: string, asToken?: string) =>
  issueSystemTicket({ targetSysType: 'z0', ...(loginId && { loginId }) }, { asToken })

/** The phone's own number, as the operator of its network confirms it. */
export const getOneClickMobile = post<
  {
    loginType: '10' | '40'
    uniAccessToken?: string
    uniOpenId?: string
    appPhoneUrl?: string
    createSource: string
    sysType: string
  },
  { phoneNumber: string }[]
>('public', '/mobile/get-mobile')

export const AccountStatus = { UNREGISTERED: '0', NORMAL: '1', CANCELLED: '2' } as const

export const queryAccountStatus = post<{ telephone: string }, { accountStatus: string }>(
  'public',
  '/account-login/account-status/query',
)

/** Whether the next code or password of this account needs a picture code. */
export const checkPictureCodeRequired = async (account: string) =>
  (await queryPictureCodeNeed({ account, sysType })).model?.flag === true

/** The picture as a data address, or null when there is none. */
export async function fetchPictureCode(verifyUuid: string) {
  const { model } = await queryPictureCodes({ verifyUuid })
  const picture = model?.verificationCodes?.[0]
  return picture ? `data:image/png;base64,${picture}` : null
}

export const SmsCodeType = {
  REGISTERED_OR_LOGIN: 'REGISTERED_OR_LOGIN',
  MODIFY_TELEPHONE: 'MODIFY_TELEPHONE',
  RESET_PASSWORD: 'RESET_PASSWORD',
  /** Proves the number of a legal person or a trustee. */
  AUTHORISATION: 'qhn_authorize_verification',
} as const
export type SmsCodeType = (typeof SmsCodeType)[keyof typeof SmsCodeType]

export const sendLoginSmsCode = (form: PictureCode & { telephone: string; codeType?: SmsCodeType }) =>
  requestLoginSms({ codeType: SmsCodeType.REGISTERED_OR_LOGIN, ...form, sysType, createSource })

interface OperatorBinding {
  userId: string
  operatorId: string
  updaterId: string
  updaterName: string
}

export const bindOperator = post<OperatorBinding & { onlyCheck: boolean }, unknown>(
  'shipper',
  '/real-name/bind-user',
)

/** Ties an operator account to the person who uses it. */
export const bindRealNameUser = (form: OperatorBinding) => bindOperator({ onlyCheck: false, ...form })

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
})

/** The person behind an operator; null without an account of their own. */
export const findPlfUser = post<undefined, { plfUserId?: string | number | null } | null>(
  'shipper',
  '/plf-company-member-plf-usr/find-plf-user',
)

export const checkCompanyAuthorizeApplyExists = post<
  { sysType: string; companyId: string; userId: string },
  { existsFlag?: boolean; auditStatus?: string }
>('shipper', '/platform-fusion/check-company-authorize-apply-exists')
