import { confirmReceiptByWaybillOpt, confirmWaybillReceipt } from '@/api/waybills/waybill-operations'
import { whileLoading } from '@/async/while-loading'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { globalTracker } from '@/utils/track/tracker'
import { INVOICE_TYPE_NONE } from '../model/codes'
import { isTmsBizRecord } from '../model/kinds'
import { getInvoiceType } from '../model/readers'
import type { Step } from '../step'

const CONFIRMED = '确认收货成功'

type Offer = (step: Step) => Promise<{ preExamFlag: boolean } | undefined>

/** The list offers to hand a waybill with an invoice in for its review at the same time. */
export function confirmReceipt(step: Step, offerReview: Offer) {
  step.track('cargo_btn_confirm_receipt')
  step.track('cargo_pv_confirm_receipt_popup')
  const hasInvoice = getInvoiceType(step.waybill) !== INVOICE_TYPE_NONE
  return hasInvoice && step.scene === 'list' ? confirmWithReview(step, offerReview) : confirmPlainly(step)
}

async function confirmWithReview(step: Step, offerReview: Offer) {
  const sent = await offerReview(step)
  if (!sent) return
  await step.changed(CONFIRMED)
  if (sent.preExamFlag && step.isOnPage()) await navigateTo('/subs/online-waybill/waybill-list/index')
}

async function confirmPlainly({ waybill, track, changed }: Step) {
  const isSure = await useGlobalMessageStore().isConfirmed({
    title: '提醒',
    msg: '是否确认收货,确认后,运单将变为已签收状态',
    cancelButtonText: '再想想',
  })
  if (!isSure) return
  track('cargo_btn_submit_confirm_receipt')
  const { waybillId } = waybill
  const request = isTmsBizRecord(waybill)
    ? confirmReceiptByWaybillOpt(waybillId)
    : confirmWaybillReceipt({ waybillId, preExamFlag: false })
  if (!(await whileLoading('处理中...', request)).succeed) return
  globalTracker.track('cg_waybill_receive', { waybill_id: waybillId })
  await changed(CONFIRMED)
}
