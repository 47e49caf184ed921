import { getOneClickMobile } from '@/api/account/account'
import { queryCalleeMobile } from '@/api/calls/privacy-numbers'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { settings } from '@/configs/settings'
import { oneClickAgreement } from '@/features/account/login/one-click-agreement'
import { hideLoading, showLoading } from '@/kit/feedback'
import { NotAvailable } from '@/kit/not-available'
import {
  AuthorizationClosed,
  authorizeOwnNumber,
  type OwnNumberAuthorization,
} from '@/kit/abilities/phone-login'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'

/**
 * The number that the user probably calls from, for them to confirm: the phone's own where it can tell it, else the one
 * that the platform knows, else ''. Undefined when they give up, or have been told of a failure.
 */
export async function suggestOwnNumber(goodsId?: string) {
  try {
    return await getMobileForPrivacy()
  } catch (error) {
    if (error instanceof NotAvailable) return useUserStore().userModel?.phoneNum || senderNumber(goodsId)
    if (!(error instanceof AuthorizationClosed)) toast.show('获取手机号失败，请重试')
    return undefined
  }
}

async function getMobileForPrivacy() {
  const authorization = await authorizeOwnNumber({
    buttonText: '获取系统手机号',
    agreement: oneClickAgreement(),
  })
  showLoading('获取手机号中...')
  const number = await numberBehind(authorization).catch(() => undefined)
  hideLoading()
  if (!number) toast.show('获取手机号失败')
  return number || undefined
}

async function numberBehind({ access_token, openid }: OwnNumberAuthorization) {
  const { model } = await getOneClickMobile({
    loginType: '10',
    uniAccessToken: access_token,
    uniOpenId: openid,
    appPhoneUrl: settings.oneClickPhoneUrl,
    createSource: APP_CONSTANTS.createSource,
    sysType: APP_CONSTANTS.sysType,
  })
  return model?.[0]?.phoneNumber
}

async function senderNumber(goodsId?: string) {
  const answer = goodsId ? await queryCalleeMobile({ goodsId }).catch(() => undefined) : undefined
  return answer?.model?.startSendPhoneNumber ?? ''
}
