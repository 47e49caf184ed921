/*
 * Cancels waybills and settles wishes to cancel, for shippers and drivers alike. A waybill that
 * isn't loaded yet is cancelled at once; a loaded one gets a wish that the other party has to
 * answer. Two pairs of addresses lead to the same two functions, cancel and decide, and differ
 * only in where they find the reason or the decision. The right a caller needs depends on the
 * decision too.
 */
import type {
  cancelTmsWaybill,
  decideTmsWaybillCancel,
  listCancelReasons,
  updateDriverCancelNum,
  updateWaybillStatus,
} from '../../../src/api/waybills/waybill-cancellation'
import { fail, ok, refuse } from '../../answer'
import { area } from '../../area'
import { ownWaybill, trade } from '../../trade/book'
import type { Trade, Waybill } from '../../trade/records'
import { askToCancel, cancelWaybill, keepWaybill, requireStatus } from '../../trade/waybills/waybills'

const REASONS = ['计划有变，暂不发货', '司机未按时到达', '车辆不符合装货要求', '运费未协商一致', '想换个司机']
const REJECT = '70'
const WITHDRAW = '71'
const AGREE = '80'

/** Once all is loaded, the driver has to agree. */
function cancel(book: Trade, waybill: Waybill, reason = '') {
  if (!reason) refuse('请填写取消原因')
  // From unloading on, the shipper can't cancel any more.
  requireStatus(waybill, ['created', 'accepted', 'loading', 'loaded'], '取消')
  const wish = { by: 'shipper', reason } as const
  // The last moment to cancel, and the only one of these statuses that merely records a wish.
  if (waybill.status === 'loaded') askToCancel(book, waybill, wish)
  else cancelWaybill(book, waybill, wish)
  return ok()
}

/** The shipper withdraws their own wish, or answers the driver's. */
function decide(book: Trade, waybill: Waybill, decision = '') {
  if (![REJECT, WITHDRAW, AGREE].includes(decision)) refuse('不支持的操作类型')
  const { status, cancellation } = waybill
  // A wish can be withdrawn only by its own side: 71 needs one of the shipper, 70 and 80 one of
  // the driver. So a shipper can't agree to their own.
  if (status !== 'cancelling' || cancellation?.by !== (decision === WITHDRAW ? 'shipper' : 'driver'))
    return fail('取消申请不存在或已处理')
  // Rejecting and withdrawing both let the waybill go on. Agreeing cancels it, unless it is
  // network freight that was unloaded before the wish; then only the error is returned and nothing
  // changes here.
  if (decision !== AGREE) keepWaybill(waybill)
  else if (waybill.kind === 'networkFreight' && cancellation.statusBefore === 'unloaded')
    return {
      ...fail('运单不能取消'),
      errCode: 'BTMS0455',
      errMsg: '该运单已卸货，不能取消，将为您拒绝司机的申请',
    }
  else cancelWaybill(book, waybill)
  return ok()
}

/** Whoever may see the waybill may answer the driver's wish to cancel. */
const neededTo = (decision?: string) =>
  decision === WITHDRAW ? 'waybills.cancel' : (['waybills', 'shipperWaybills'] as const)

/** Both roads of cancelling are open to every waybill. */
const cancellation = area()

cancellation.on<typeof listCancelReasons>('/gateway/rdk-wbquery/shipper/canclreason/list', () =>
  ok(REASONS.map((canclReason, sortNo) => ({ canclReason, sortNo }))),
)

// Scene 50 cancels and any other decides. The right and the action each read the scene from the
// body, so both must branch in the same way.
cancellation.on<typeof updateWaybillStatus>(
  '/gateway/rdk-waybill/waybill/status',
  ({ body }) => (body.sceneType === '50' ? 'waybills.cancel' : neededTo(body.bizParam?.cancelProcessStatus)),
  call => {
    const { waybillId, sceneType, bizParam } = call.body
    const waybill = ownWaybill(call, waybillId)
    return sceneType === '50'
      ? cancel(call.of(trade), waybill, bizParam?.cancelReason)
      : decide(call.of(trade), waybill, bizParam?.cancelProcessStatus)
  },
)

cancellation.on<typeof cancelTmsWaybill>('/gateway/tms/tmsGenerate/cancelWaybill', 'waybills.cancel', call =>
  cancel(call.of(trade), ownWaybill(call, call.body.waybillId), call.text('cancelReason')),
)

cancellation.on<typeof decideTmsWaybillCancel>(
  '/gateway/tms/tmsGenerate/cancelDecision',
  ({ text }) => neededTo(text('cancelProcessStatus')),
  call => decide(call.of(trade), ownWaybill(call, call.body.waybillId), call.text('cancelProcessStatus')),
)

// Answers with success and keeps no number.
cancellation.on<typeof updateDriverCancelNum>(
  '/gateway/eval/EvalDriverInfo/updateDriverCancelNum',
  'waybills.cancel',
  () => ok(),
)

export default cancellation
