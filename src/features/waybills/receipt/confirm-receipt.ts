/*
 * Confirms the receipt of a waybill in one of two ways. From the list, a waybill with an invoice
 * goes through the offered review, whose answer decides whether a list page opens next. Any other
 * is confirmed after a plain question and sent from here.
 */
import { confirmReceiptByWaybillOpt, confirmWaybillReceipt } from '@/api/waybills/waybill-operations'
import { InvoiceType } from '@/configs/trade-codes'
import { navigateTo } from '@/kit/pages'
import { globalTracker } from '@/utils/track/tracker'
import { isTmsBizRecord } from '../model/kinds'
import { getInvoiceType } from '../model/readers'
import { PROCESSING, type WaybillStep } from '../step'

export const RECEIPT_CONFIRMED = '确认收货成功'

/** Resolves once the receipt is confirmed. */
type Offer = (step: WaybillStep) => Promise<{ preExamFlag: boolean } | undefined>

/** The list offers to hand a waybill with an invoice in for its review at the same time. */
export function confirmReceipt(step: WaybillStep, offerReview: Offer) {
  step.track('cargo_btn_confirm_receipt')
  step.track('cargo_pv_confirm_receipt_popup')
  const hasInvoice = getInvoiceType(step.waybill) !== InvoiceType.NONE
  return hasInvoice && step.scene === 'list' ? confirmWithReview(step, offerReview) : confirmPlainly(step)
}

async function confirmWithReview(step: WaybillStep, offerReview: Offer) {
  // The answer is taken apart at once, so `ask` must not hand on an undefined one.
  const { preExamFlag } = await step.ask(offerReview(step))
  if (preExamFlag) await navigateTo('/subs/online-waybill/waybill-list/index')
}

async function confirmPlainly({ waybill, scene, track, confirm, send, done }: WaybillStep) {
  // If this rejects, nothing below is tracked or sent.
  await confirm({
    title: '提醒',
    msg: '是否确认收货,确认后,运单将变为已签收状态',
    cancelButtonText: '再想想',
  })
  track('cargo_btn_submit_confirm_receipt')
  const { waybillId } = waybill
  // The detail says nothing of the review.
  const receipt = scene === 'list' ? { waybillId, preExamFlag: false } : { waybillId }
  // A TMS waybill has its own request, which takes the id alone; `preExamFlag` goes only with the
  // other.
  await send(
    () => (isTmsBizRecord(waybill) ? confirmReceiptByWaybillOpt(waybillId) : confirmWaybillReceipt(receipt)),
    PROCESSING,
  )
  // Stands after the awaited send, so one that rejects is not counted as a receipt.
  globalTracker.track('cg_waybill_receive', { waybill_id: waybillId })
  await done(RECEIPT_CONFIRMED)
}
