/*
 * Deals with what can stand between the user and a privacy call: recording consent, first use, an
 * unpaid bill and used-up minutes. Each function informs or asks the user and then opens the page
 * where the matter is settled. None of them resumes the call, so the user has to place it again.
 */
import { addPrivacyPolicyConsent } from '@/api/calls/privacy-numbers'
import type { ActivityH5Page } from '@/configs/activity-h5-pages'
import { ServiceTypeEnum } from '@/configs/app-constants'
import { BenefitType } from '@/configs/goods-enums'
import { guardCertification } from '@/features/account/guards'
import { openWebView, type WebViewOpenOptions } from '@/features/h5/open-web-view'
import { navigateTo } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'

/** What coupons and packages of minutes go by. */
export const CALL_MINUTES = {
  serviceType: ServiceTypeEnum.PRIVACY_CALL_FEE,
  benefitType: BenefitType.PRIVACY_CALL,
}

export const recordServiceConsent = () =>
  addPrivacyPolicyConsent({ policyType: ServiceTypeEnum.PRIVACY_CALL_FEE, userType: 10 })

/**
 * `options` are spread last, so they can override the address and the token flag.
 */
const openActivity = (page: ActivityH5Page, options?: WebViewOpenOptions) =>
  openWebView({ url: getActivityH5Url(page), isToken: true, ...options })

const isAccepted = (msg: string, confirmButtonText: string) =>
  useGlobalMessageStore().isConfirmed({ title: '提示', msg, confirmButtonText })

export async function offerRecordingConsent() {
  const isWanted = await useGlobalMessageStore().isConfirmed({
    title: '隐私号录音权限',
    msg: '您已关闭隐私号录音权限，打开后才能使用隐私号服务',
    confirmButtonText: '去打开',
    showCancelButton: false,
  })
  if (isWanted) await navigateTo('/subs/settings/privacy-policy/index')
}

/** Shown before a company's first call. If the consent isn't recorded, it shows again at the next one. */
export async function introduceService() {
  // Not awaited, and its failure is swallowed, so the introduction opens whether or not the
  // consent gets recorded.
  recordServiceConsent().catch(() => {})
  await openActivity('PRIVACY_NUMBER_FIRST_USE')
}

/**
 * An empty `message` falls back to the standard text too, because of `||`.
 */
export async function offerBill(message?: string) {
  if (await isAccepted(message || '您上次隐私号拨打未支付，支付完成后，可使用隐私号拨打', '去支付'))
    await openActivity('PRIVACY_NUMBER_BILL', { title: '隐私号支付' })
}

export async function offerMinutes(message?: string) {
  if (!(await isAccepted(message || '您账户剩余分钟为0，请您购买流量包/为余额充值', '去购买'))) return
  // Certification is asked for only after the user agrees to buy, and the purchase page opens only
  // if the guard lets them through.
  if (await guardCertification(undefined, { needCompanyAuth: true, needRoadPermit: false }))
    await openActivity('BUY_FLOW_PACKAGE', { title: '购买流量包', otherParams: CALL_MINUTES })
}
