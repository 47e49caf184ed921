import {
  cancelTmsWaybill,
  decideTmsWaybillCancel,
  updateDriverCancelNum,
  updateWaybillStatus,
  withdrawWaybillCancel,
} from '@/api/waybills/waybill-cancellation'
import { whileLoading } from '@/async/while-loading'
import { toast } from '@/kit/toast'
import type { ApiResponse } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { pickErrorMessage } from '@/utils/failure'
import { asText } from '@/utils/text'
import { WaybillStatus } from '../model/codes'
import { isNetworkFreightWaybill, isSpecialInvoiceWaybill } from '../model/kinds'
import { hasStatus } from '../model/readers'
import { driverOf, type ActedWaybill, type Step } from '../step'

export const CancelProcessStatus = { PENDING: '30', REJECT: '70', WITHDRAW: '71', AGREE: '80' } as const

type Refusal = Partial<ApiResponse>

/** Resolves with the refusal, or with nothing when all went well. */
export const refusalOf = (request: Promise<ApiResponse>): Promise<Refusal | undefined> =>
  whileLoading('处理中...', request).then(
    answer => (answer.succeed || answer.succ ? undefined : answer),
    (failure?: Refusal) => failure ?? {},
  )

/** Only the transport management's refusals need this: the request client tells of the others. */
export const tellRefusal = (refusal: Refusal, otherwise: string) =>
  toast.error(pickErrorMessage(refusal, otherwise))

/** Loaded goods need the driver's consent. */
const getCancelSuccessText = (waybill: ActedWaybill) =>
  hasStatus(waybill, WaybillStatus.LOADED) ? '已申请取消运单' : '运单取消成功'

async function cancelNetworkFreight(waybill: ActedWaybill, cancelReason: string) {
  const answer = await cancelTmsWaybill({ waybillId: waybill.waybillId, cancelReason })
  if (answer.succeed)
    await updateDriverCancelNum({ driverId: asText(driverOf(waybill).driverId) }).catch(failure =>
      console.error('更新司机取消数量失败:', failure),
    )
  return answer
}

const cancelOther = ({ waybillId }: ActedWaybill, cancelReason: string) =>
  updateWaybillStatus({
    waybillId,
    sceneType: '50',
    bizParam: { cancelProcessStatus: CancelProcessStatus.PENDING, cancelType: 20, cancelReason },
  })

export async function cancelWaybill(step: Step, askReason: (step: Step) => Promise<string | undefined>) {
  const { waybill, track, changed } = step
  track('cargo_btn_cancel_waybill')
  track('cargo_pv_cancel_waybill_popup')
  track('cargo_waybill_cancel_reason_popup')
  const reason = await askReason(step)
  if (!reason) return
  track('cargo_waybill_cancel_reason_submit', { cancel_reason: reason })
  track('cargo_btn_submit_cancel_waybill')

  const isNetwork = isNetworkFreightWaybill(waybill)
  const refusal = await refusalOf((isNetwork ? cancelNetworkFreight : cancelOther)(waybill, reason))
  if (!refusal) return changed(getCancelSuccessText(waybill))
  if (isNetwork) tellRefusal(refusal, '操作失败')
  void changed()
}

export async function withdrawCancel({ waybill, changed }: Step) {
  const isSure = await useGlobalMessageStore().isConfirmed({
    title: '提醒',
    msg: '撤回取消运单后，司机可继续运输该运单，是否撤回取消运单。',
    confirmButtonText: '撤回',
  })
  if (!isSure) return
  const { waybillId } = waybill
  const hasInvoice = isSpecialInvoiceWaybill(waybill)
  const refusal = await refusalOf(
    hasInvoice
      ? decideTmsWaybillCancel({ waybillId, cancelProcessStatus: CancelProcessStatus.WITHDRAW })
      : withdrawWaybillCancel(waybillId),
  )
  if (!refusal) return changed('撤回取消运单成功')
  if (hasInvoice) tellRefusal(refusal, '撤回取消运单失败')
  void changed()
}
