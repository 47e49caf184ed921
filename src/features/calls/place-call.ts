import { findPrivacyNumber, type PrivacyCall, type PrivacyNumber } from '@/api/calls/privacy-numbers'
import { askInPopup } from '@/components/floating/ask-in-popup'
import { AGREEMENT_TEXT_PAGE } from '@/features/account/agreements/documents'
import { resolveCompanyKind } from '@/features/account/company-kind'
import CouponSelectPopup from '@/features/payments/coupons/CouponSelectPopup.vue'
import { makePhoneCall } from '@/kit/abilities/device'
import { hideLoading, showLoading } from '@/kit/feedback'
import { topPage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import { useServiceStore } from '@/features/platform/service-store'
import { useUserStore } from '@/store/user'
import type { DriverCall } from './call-driver'
import ConfirmCallPopup from './ConfirmCallPopup.vue'
import { CALL_MINUTES, introduceService, offerBill, offerMinutes, offerRecordingConsent } from './obstacles'
import { suggestOwnNumber } from './own-number'
import PersonalPrivacyAgreementPopup from './PersonalPrivacyAgreementPopup.vue'

const DRIVER = '20'

export async function placeCall({
  waybillId,
  goodsId,
  driverMobile = '',
  bizType,
  bindType = 'AXB',
}: DriverCall) {
  if (!useServiceStore().safetyNumberRecordAuth) return offerRecordingConsent()
  const isCurrentCall = beginCall()
  const suggested = await suggestOwnNumber(goodsId)
  if (suggested === undefined || !isCurrentCall()) return
  const telA = await askInPopup<string>(ConfirmCallPopup, { suggested })
  if (!telA || !isCurrentCall()) return

  const about =
    waybillId === undefined
      ? { bizType: 'M200', bizId: goodsId }
      : { bizType: bizType ?? 'M100', bizId: waybillId }
  const call: PrivacyCall = { ...about, telA, telB: driverMobile, bindType, calledUserType: DRIVER }
  const answer = await bindNumber(call)
  if (!isCurrentCall()) return
  if (!answer) return toast.show('拨打失败')
  if (answer.privacyNumber) return offerToDial(answer.privacyNumber)
  if (answer.firstTimeUseFlag === 1)
    return isPersonalShipper() ? agreeAndCall(call, isCurrentCall) : introduceService()
  if (answer.billFlag === 1) return offerBill(answer.message)
  if (Number(answer.remainQuantity) > 0) return toast.show('拨打失败')
  const hasExchanged = answer.couponFlag === 1 && (await askInPopup(CouponSelectPopup, CALL_MINUTES))
  if (!hasExchanged && isCurrentCall()) await offerMinutes(answer.message)
}

/** A call belongs to the page and the account that began it, and ends without a word once either has gone. */
function beginCall() {
  const page = topPage.value
  const account = accountKey()
  return () => topPage.value === page && accountKey() === account && useServiceStore().safetyNumberRecordAuth
}

const isPersonalShipper = () => resolveCompanyKind(useUserStore().companyModel ?? {}) === 'personal'

async function bindNumber(call: PrivacyCall): Promise<PrivacyNumber | null | undefined> {
  showLoading('加载中', { mask: true })
  return (await findPrivacyNumber(call).finally(hideLoading)).model
}

async function agreeAndCall(call: PrivacyCall, isCurrentCall: () => boolean) {
  const hasAgreed = await askInPopup(PersonalPrivacyAgreementPopup, { isCurrentCall }, AGREEMENT_TEXT_PAGE)
  if (!hasAgreed || !isCurrentCall()) return
  const answer = await bindNumber(call).catch(() => null)
  if (!isCurrentCall()) return
  if (answer?.privacyNumber) await offerToDial(answer.privacyNumber)
  else toast.show('获取隐私号失败，请重试')
}

async function offerToDial(privacyNumber: string) {
  const isWanted = await useGlobalMessageStore().isConfirmed({
    title: '确定拨打',
    msg: '号码保护，隐藏双方真实号码',
    confirmButtonText: '立即拨打',
    showCancelButton: false,
    closeOnClickModal: true,
  })
  if (isWanted) makePhoneCall(privacyNumber)
}
