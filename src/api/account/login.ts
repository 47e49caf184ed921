import { post } from '@/service'
import type { getLoginDeviceInfo } from '@/service/device-identifiers'
import type { TokenModel } from './account-types'

// The login services as they are sent. `account.ts` fills in what is the same at every call.

type FromDevice = ReturnType<typeof getLoginDeviceInfo> & { createSource: string }

/** The picture code and the key of its picture. */
export interface PictureCode {
  verifyCode?: string
  verifyUuid?: string
}

export interface SmsLoginForm {
  telephone: string
  smsVerificationCode: string
  inviteCode?: string
  channelCode?: string
}

export interface PasswordLoginForm extends PictureCode {
  account: string
  password: string
  channelCode?: string
}

export interface OneClickLoginForm {
  uniOpenId: string
  uniAccessToken: string
  inviteCode?: string
}

export const logInBySmsCode = post<SmsLoginForm & FromDevice, TokenModel>(
  'public',
  '/account-login/by-telephone/sms',
)

/** Takes the password encrypted. */
export const logInByEncryptedPassword = post<PasswordLoginForm & FromDevice, TokenModel>(
  'public',
  '/account-login/by-password',
)

export const logInByOwnNumber = post<OneClickLoginForm & FromDevice & { loginType: '10' }, TokenModel>(
  'public',
  '/account-login/login/one-click-login',
)

/** To a company's account by `loginId`, to the personal one by `userId`. */
export const changeSystem = post<
  { targetSysType: string; loginId?: string; userBaseId?: string; userId?: string; token?: string },
  TokenModel
>('public', '/account-login/change/system')

export const exchangeOperatorToken = post<{ token: string; targetSysType: string }, TokenModel>(
  'public',
  '/account-login/match-operator-and-change-token',
)

/** A ticket that logs the user in to another system of the platform. */
export const issueSystemTicket = post<{ targetSysType: string; loginId?: string }, { ticket?: string }>(
  'orch',
  '/token/change/system',
)

export const queryPictureCodeNeed = post<{ account: string; sysType: string }, { flag?: boolean }>(
  'public',
  '/account-login/verification-code/check',
)

/** The first one is the picture, a PNG in Base64. */
export const queryPictureCodes = post<{ verifyUuid: string }, { verificationCodes?: string[] }>(
  'public',
  '/account-login/verification-code/fetch',
)

export const requestLoginSms = post<
  PictureCode & { telephone: string; codeType: string; sysType: string; createSource: string },
  unknown
>('public', '/account-login/sms/verify-code/send')
