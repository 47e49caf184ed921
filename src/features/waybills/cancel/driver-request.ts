/*
 * Puts a driver's wish to cancel to the shipper and sends the answer. An agreement that the
 * platform forbids comes back as a text, not as a failure; once the user has acknowledged it, the
 * same path runs again as a rejection.
 */
import { answerDriverCancel, decideTmsWaybillCancel } from '@/api/waybills/waybill-cancellation'
import { stopWith } from '@/hooks/command/step'
import { isRefusal } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { CancelProcessStatus } from '../model/codes'
import { isSpecialInvoiceWaybill } from '../model/kinds'
import { explainRefusal } from '../refusals'
import { PROCESSING, type WaybillStep } from '../step'

/**
 * Of the platform's refusals, the one that turns an agreement into a rejection; others are
 * reported as failures.
 */
const CANCEL_DECISION_BLOCKED_CODE = 'BTMS0455'

/** Only a tap on one of its buttons answers the driver. */
export async function promptDriverCancelDecision(step: WaybillStep) {
  const action = await step.wait(
    useGlobalMessageStore().choose({
      title: '提醒',
      msg: '司机发起取消运单，是否同意取消。',
      confirmButtonText: '同意',
      cancelButtonText: '拒绝',
    }),
  )
  if (action === 'confirm' || action === 'cancel')
    await handleDriverCancelDecision(step, action === 'confirm')
}

/** Resolves with the platform's reason where it forbids an agreement. */
async function sendDecision({ waybill }: WaybillStep, agrees: boolean) {
  const { waybillId } = waybill
  // The response is dropped, because a returned value would be taken for an obstacle.
  if (!isSpecialInvoiceWaybill(waybill)) return void (await answerDriverCancel(waybillId, agrees))
  const cancelProcessStatus = agrees ? CancelProcessStatus.AGREE : CancelProcessStatus.REJECT
  return decideTmsWaybillCancel({ waybillId, cancelProcessStatus }).then(
    () => undefined,
    (failure: unknown) =>
      agrees && isRefusal(failure) && failure.errCode === CANCEL_DECISION_BLOCKED_CODE && failure.errMsg
        ? failure.errMsg
        : explainRefusal(agrees ? '同意失败' : '拒绝失败')(failure),
  )
}

async function handleDriverCancelDecision(step: WaybillStep, agrees: boolean): Promise<void> {
  const obstacle = await step.send(() => sendDecision(step, agrees), PROCESSING)
  if (!obstacle) return step.done(agrees ? '同意成功' : '拒绝成功')
  // A user who has left the page can't read the dialog, so the command stops with the reason and
  // no rejection is sent.
  if (!step.isOnPage()) stopWith(obstacle)

  // The platform forbids to agree: once the user has read why, the driver's request is rejected.
  step.track('shipper_app_waybill_detail_cannot_cancel_dialog_show')
  await step.confirm({ title: '', msg: obstacle, showCancelButton: false, confirmButtonText: '我知道了' })
  step.track('shipper_app_waybill_detail_cannot_cancel_dialog_click')
  // For a rejection `sendDecision` doesn't hand back the blocking reason, so this call doesn't
  // lead to the same dialog again.
  await handleDriverCancelDecision(step, false)
}
