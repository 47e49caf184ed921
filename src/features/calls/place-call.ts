/*
 * Places one call: it settles the caller's number, asks the platform for a privacy number, and
 * then dials or turns to the obstacle that the answer names. The `step` from the command carries
 * the waits and questions in between. The answer's fields are checked in a fixed order, and the
 * first that applies decides the outcome.
 */
import { findPrivacyNumber, type PrivacyCall } from '@/api/calls/privacy-numbers'
import { askAtRoot } from '@/components/floating/ask-at-root'
import { documentPage } from '@/features/account/pages'
import { resolveCompanyKind } from '@/features/account/company-kind'
import CouponSelectSheet from '@/features/payments/coupons/CouponSelectSheet.vue'
import type { Step } from '@/hooks/command/step'
import { makePhoneCall } from '@/kit/abilities/device'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useServiceStore } from '@/features/platform/service-store'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import ConfirmCallDialog from './ConfirmCallDialog.vue'
import { CALL_MINUTES, introduceService, offerBill, offerMinutes, offerRecordingConsent } from './obstacles'
import { suggestOwnNumber } from './own-number'
import PersonalPrivacyAgreementDialog from './PersonalPrivacyAgreementDialog.vue'

const DRIVER = '20'

/** About a waybill, or without one about a goods source. */
export type DriverCall = {
  driverMobile?: string
  /** `bizType` and `bindType` are given by the assistant only, which has codes of its own. */
  bizType?: string
  bindType?: string
} & ({ waybillId: string; goodsId?: string } | { waybillId?: undefined; goodsId: string })

export async function placeCall(
  step: Step,
  { waybillId, goodsId, driverMobile = '', bizType, bindType = 'AXB' }: DriverCall,
) {
  if (!useServiceStore().safetyNumberRecordAuth) return offerRecordingConsent()
  const suggested = await step.ask(suggestOwnNumber(goodsId))
  const telA = await step.ask(askAtRoot<string>(ConfirmCallDialog, { suggested }))

  // Compares with undefined, so an empty waybill id still counts as a waybill. A given `bizType`
  // applies to waybills only; a goods source goes out as 'M200' whatever was passed.
  const about =
    waybillId === undefined
      ? { bizType: 'M200', bizId: goodsId }
      : { bizType: bizType ?? 'M100', bizId: waybillId }
  const call: PrivacyCall = { ...about, telA, telB: driverMobile, bindType, calledUserType: DRIVER }
  const answer = await bindNumber(step, call)
  if (!answer) return toast.show('拨打失败')
  // Comes before the flags, so a number that was granted is offered even when a bill is marked as
  // unpaid.
  if (answer.privacyNumber) return offerToDial(answer.privacyNumber)
  if (isSameCode(answer.firstTimeUseFlag, 1))
    return isPersonalShipper() ? agreeAndCall(step, call) : introduceService()
  if (isSameCode(answer.billFlag, 1)) return offerBill(answer.message)
  // With minutes left and no other reason given, the cause is unknown and the failure is plain. A
  // missing quantity becomes NaN, fails this test and is treated like 0.
  if (Number(answer.remainQuantity) > 0) return toast.show('拨打失败')
  // The coupon sheet opens only when the answer flags coupons. An exchange ends the call here
  // without dialling; otherwise minutes are offered for sale.
  const hasExchanged =
    isSameCode(answer.couponFlag, 1) && (await step.wait(askAtRoot(CouponSelectSheet, CALL_MINUTES)))
  if (!hasExchanged) await offerMinutes(answer.message)
}

const isPersonalShipper = () => resolveCompanyKind(useUserStore().companyModel ?? {}) === 'personal'

/**
 * The model can be null, so both callers check it before use.
 */
const bindNumber = async (step: Step, call: PrivacyCall) =>
  (await step.wait(findPrivacyNumber(call), { busy: '加载中' })).model

/**
 * Asks for the number again with the same call once the agreement is through. This time only the
 * number counts: a bill or missing minutes in the second answer end in the general failure toast.
 */
async function agreeAndCall(step: Step, call: PrivacyCall) {
  const isCurrentCall = step.isOnPage
  await step.ask(askAtRoot(PersonalPrivacyAgreementDialog, { isCurrentCall }, documentPage.path))
  const answer = await bindNumber(step, call)
  if (answer?.privacyNumber) await offerToDial(answer.privacyNumber)
  else toast.show('获取隐私号失败，请重试')
}

/**
 * There is no cancel button, so a tap on the mask is the way to decline, and then nothing is
 * dialled.
 */
async function offerToDial(privacyNumber: string) {
  const isWanted = await useGlobalMessageStore().isConfirmed({
    title: '确定拨打',
    msg: '号码保护，隐藏双方真实号码',
    confirmButtonText: '立即拨打',
    showCancelButton: false,
    closeOnMask: true,
  })
  if (isWanted) makePhoneCall(privacyNumber)
}
