/*
 * Cancels a waybill for the shipper and takes such a cancellation back. Both paths first get the
 * user's word, then send under a processing notice, and report through `done` at the end. Which
 * endpoint is called depends on the kind of waybill: network freight has its own way to cancel,
 * special invoices their own way to withdraw.
 */
import {
  cancelTmsWaybill,
  decideTmsWaybillCancel,
  updateDriverCancelNum,
  updateWaybillStatus,
  withdrawWaybillCancel,
} from '@/api/waybills/waybill-cancellation'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { WaybillStatus } from '@/configs/trade-codes'
import { loadNews } from '@/hooks/command/shared-form'
import { asText } from '@/utils/text'
import { CancelProcessStatus } from '../model/codes'
import { isNetworkFreightWaybill, isSpecialInvoiceWaybill } from '../model/kinds'
import { getWaybillStatusCode, hasStatus, type StatusHolder } from '../model/readers'
import { explainRefusal } from '../refusals'
import { driverOf, PROCESSING, type ActedWaybill, type WaybillStep } from '../step'

/** Loaded goods need the driver's consent. */
const getCancelSuccessText = (waybill: StatusHolder) =>
  hasStatus(waybill, WaybillStatus.LOADED) ? '已申请取消运单' : '运单取消成功'

/**
 * The count on the driver's record isn't awaited, so the user's success message doesn't wait for
 * it. Its own catch logs a failure, which would otherwise be an unhandled rejection.
 */
async function cancelNetworkFreight(waybill: ActedWaybill, cancelReason: string) {
  const { waybillId } = waybill
  await cancelTmsWaybill({ waybillId, cancelReason }).catch(explainRefusal('操作失败'))
  // The waybill is cancelled, whatever becomes of the driver's record.
  updateDriverCancelNum({ driverId: asText(driverOf(waybill).driverId) }, { isSilent: true }).catch(failure =>
    console.error('更新司机取消数量失败:', failure),
  )
}

function cancelOther({ waybillId }: ActedWaybill, cancelReason: string) {
  const bizParam = { cancelProcessStatus: CancelProcessStatus.BY_SHIPPER, cancelType: 20, cancelReason }
  return updateWaybillStatus({ waybillId, sceneType: '50', bizParam })
}

/**
 * The sheet may answer undefined, but from `step.ask` on the reason is a plain string: giving up
 * has to end the command there, before the submit events are logged.
 */
export async function cancelWaybill(
  step: WaybillStep,
  askReason: (step: WaybillStep) => Promise<string | undefined>,
) {
  const { waybill, track } = step
  const { waybillId } = waybill
  track('cargo_btn_cancel_waybill')
  track('cargo_pv_cancel_waybill_popup')
  track('cargo_waybill_cancel_reason_popup')
  const reason = await step.ask(askReason(step))
  track('cargo_waybill_cancel_reason_submit', { cancel_reason: reason })
  track('cargo_btn_submit_cancel_waybill')
  const news = await step.send(async () => {
    // The driver may have loaded since the page was.
    const stored = (await step.wait(loadNews(() => queryShipperWaybillDetail({ waybillId }))))?.model
    // The stored status is read before this call, since cancelling may itself change it and the
    // message depends on what it was.
    await (isNetworkFreightWaybill(waybill) ? cancelNetworkFreight : cancelOther)(waybill, reason)
    // The page's copy decides if the load brought no waybill or one without a status. If the page
    // still shows an earlier status but the stored one is LOADED, the user reads 已申请取消运单, not
    // 运单取消成功.
    return getCancelSuccessText(stored && getWaybillStatusCode(stored) ? stored : waybill)
  }, PROCESSING)
  await step.done(news)
}

export async function withdrawCancel({ waybill, confirm, send, done }: WaybillStep) {
  await confirm({
    title: '提醒',
    msg: '撤回取消运单后，司机可继续运输该运单，是否撤回取消运单。',
    confirmButtonText: '撤回',
  })
  const { waybillId } = waybill
  const decision = { waybillId, cancelProcessStatus: CancelProcessStatus.WITHDRAW }
  // Special invoices take the withdrawal as a decision with a process status, others just the id.
  const withdraw = () =>
    isSpecialInvoiceWaybill(waybill)
      ? decideTmsWaybillCancel(decision).catch(explainRefusal('撤回取消运单失败'))
      : withdrawWaybillCancel(waybillId)
  await send(withdraw, PROCESSING)
  await done('撤回取消运单成功')
}
