import { answerDriverCancel, decideTmsWaybillCancel } from '@/api/waybills/waybill-cancellation'
import { useGlobalMessageStore } from '@/store/global-message'
import { asText } from '@/utils/text'
import { isSpecialInvoiceWaybill } from '../model/kinds'
import type { Step } from '../step'
import { CancelProcessStatus, refusalOf, tellRefusal } from './cancel-waybill'

const CANCEL_DECISION_BLOCKED_CODE = 'BTMS0455'

/** Only a tap on one of its buttons answers the driver. */
export async function promptDriverCancelDecision(step: Step) {
  const action = await useGlobalMessageStore().choose({
    title: '提醒',
    msg: '司机发起取消运单，是否同意取消。',
    confirmButtonText: '同意',
    cancelButtonText: '拒绝',
  })
  if (action === 'confirm' || action === 'cancel')
    await handleDriverCancelDecision(step, action === 'confirm')
}

async function handleDriverCancelDecision(step: Step, agrees: boolean): Promise<void> {
  const { waybillId } = step.waybill
  const hasInvoice = isSpecialInvoiceWaybill(step.waybill)
  const cancelProcessStatus = agrees ? CancelProcessStatus.AGREE : CancelProcessStatus.REJECT
  const refusal = await refusalOf(
    hasInvoice
      ? decideTmsWaybillCancel({ waybillId, cancelProcessStatus })
      : answerDriverCancel(waybillId, agrees),
  )
  if (!refusal) return step.changed(agrees ? '同意成功' : '拒绝成功')
  if (!hasInvoice || !agrees || refusal.errCode !== CANCEL_DECISION_BLOCKED_CODE) {
    if (hasInvoice) tellRefusal(refusal, agrees ? '同意失败' : '拒绝失败')
    return step.changed()
  }

  // What may not be agreed to is rejected, once the user has read why.
  const reason = asText(refusal.errMsg)
  if (reason && (await isAcknowledged(step, reason))) await handleDriverCancelDecision(step, false)
}

async function isAcknowledged({ track }: Step, msg: string) {
  track('shipper_app_waybill_detail_cannot_cancel_dialog_show')
  const isRead = await useGlobalMessageStore().isConfirmed({
    title: '',
    msg,
    showCancelButton: false,
    confirmButtonText: '我知道了',
  })
  if (isRead) track('shipper_app_waybill_detail_cannot_cancel_dialog_click')
  return isRead
}
