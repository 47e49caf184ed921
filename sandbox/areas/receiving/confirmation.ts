/*
 * Previews and carries out the confirmation of a waybill's freight in its parts: loading, arrival
 * and signed papers. The previews and the confirmations both run the form through settle, so what
 * is shown and what is accepted follow the same arithmetic. Loading and arrival share one confirm
 * method, which does its own checks first, then writes weights and marks the parts; the papers
 * have a shorter path of their own. Two control routes change the stored waybill to set up
 * situations that the pages cannot produce by themselves.
 */
import type * as api from '../../../src/api/receiving/confirmation'
import type { CalcRequest, ConfirmPayload } from '../../../src/api/receiving/confirmation-types'
import { ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { nameOf } from '../../people/people'
import { RECEIVING } from '../../rights/receiving'
import { anyWaybill, ownWaybill, trade } from '../../trade/book'
import { PHOTO_KIND_CODES, WAYBILL_STATUS_CODES } from '../../trade/codes'
import type { FreightPart } from '../../trade/records'
import { reweigh, spreadOver } from '../../trade/settling/corrections'
import { requireSameIfPaid } from '../../trade/settling/payments'
import { answerAsDriver, confirmPart, isSplit, requireOpen } from '../../trade/settling/receipts'
import { settle } from '../../trade/settling/settlement'
import { asExtra, asInboundWaybill, asRecv } from './shapes'
import { asCalcResult, decisionsIn, inKilograms, payLimitsOf, weightsIn } from './trial'

/**
 * The order inside a list is the order in which parts are checked and confirmed, so type 3 takes
 * the loading before the arrival.
 */
const PARTS_BY_TYPE: Record<ConfirmPayload['confirmType'], FreightPart[]> = {
  1: ['load'],
  2: ['arrival'],
  3: ['load', 'arrival'],
  4: ['arrival'],
}

/** Both steps at once are the unloading's confirmation, which catches up on the loading's. */
function neededToConfirm(call: Call<undefined, ConfirmPayload>) {
  // For a load that is not split, one right covers whatever type is asked for.
  if (!isSplit(ownWaybill(call, call.body.waybillId))) return 'fullLoads.receive'
  // An unknown type ends up with the loading's right here; confirm then refuses it when it finds
  // no parts for it.
  return PARTS_BY_TYPE[call.body.confirmType]?.includes('arrival')
    ? 'splitLoads.confirmUnloading'
    : 'splitLoads.confirmLoading'
}

const confirmation = area()

confirmation.on<typeof api.queryInboundDetail>(
  '/gateway/rdk-orch-bmsquery/inbound/detail',
  RECEIVING.see,
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    return ok([{ waybill: asInboundWaybill(waybill), recv: asRecv(waybill), detailExtra: asExtra(waybill) }])
  },
)

confirmation.on<typeof api.findAttachmentsByWaybillStatus>(
  '/gateway/rdk-waybill/waybill-attachment-query/find-attachment-by-waybill-id-status',
  call => {
    const { photos, history } = ownWaybill(call, call.body.waybillId)
    // Photos carry a step id and no status, so the asked statuses are first turned into steps of
    // the history, and photos are then matched by those steps' ids.
    const steps = history.filter(({ status }) => call.body.status.includes(WAYBILL_STATUS_CODES[status]))
    return ok(
      photos
        .filter(({ stepId }) => steps.some(({ id }) => id === stepId))
        .map(({ kind, key }) => ({ attachmentType: PHOTO_KIND_CODES[kind], attachmentUrl: key }))
        .filter(({ attachmentType }) => call.body.attachmentTypes.includes(attachmentType)),
    )
  },
)

function calculate(call: Call<undefined, CalcRequest>) {
  const { body: form } = call
  const waybill = ownWaybill(call, form.waybillId)
  // Without trigger fields nothing has been typed yet, so the stored decisions and weights are
  // settled as they are.
  if (!form.calcTriggerFields.length) return asCalcResult(waybill, settle(waybill))
  const settled = settle(waybill, decisionsIn(waybill, form, form.calcTriggerFields), weightsIn(form))
  // Deductions may use up the arrival freight down to exactly 0, but not go below it.
  if (settled.arrival.freight.lt(0)) refuse('扣款金额不能大于运费')
  return asCalcResult(waybill, settled)
}

confirmation.on<typeof api.calcFullConfirm>('/gateway/bms/sett-recv-calculate/full-confirm', call =>
  ok([calculate(call)]),
)
confirmation.on<typeof api.calcBatchConfirm>('/gateway/bms/sett-recv-calculate/batch-confirm', call =>
  ok([calculate(call)]),
)

confirmation.on<typeof api.calcReceiptConfirm>('/gateway/bms/sett-recv-calculate/receipt-confirm', call => {
  const waybill = ownWaybill(call, call.body.waybillId)
  // The typed amount overrides just papersFreight in a fresh object, so a preview leaves the
  // stored decisions alone.
  const typed = call.body.calcTriggerFields.length ? { papersFreight: call.text('receiptPayFrtfee') } : {}
  return ok([asCalcResult(waybill, settle(waybill, { ...waybill.receipt.decisions, ...typed }))])
})

function requireAmounts(...amounts: unknown[]) {
  // Accepts 12, 12.5 and 12.50, but refuses -1, 12.345 and an empty text. A missing amount becomes
  // the text "undefined" and is refused too.
  if (!amounts.every(amount => /^\d+(\.\d{1,2})?$/.test(String(amount)))) refuse('金额不正确')
}

/**
 * The checks come before reweigh and confirmPart, the first calls that change the waybill. Keep
 * that order when adding a check, or a refusal could leave new weights on a waybill that was not
 * confirmed.
 */
function confirm(call: Call<undefined, ConfirmPayload>) {
  const { body: form } = call
  const waybill = ownWaybill(call, form.waybillId)
  const parts = PARTS_BY_TYPE[form.confirmType] ?? refuse('确认类型不正确')
  for (const part of parts) requireOpen(waybill, part)

  // Only loadPayFrtfee may be left out, and then counts as 0; the other four amounts have to be
  // sent.
  requireAmounts(form.kuiTonsDet, form.fixDet, form.othDet, form.subsFrtfee, form.loadPayFrtfee ?? 0)

  const isArrival = parts.includes('arrival')
  const decided = decisionsIn(waybill, form)
  const weights = weightsIn(form)
  const settled = settle(waybill, decided, weights)
  // The loading weight is needed even if only the arrival is confirmed, because it is written
  // again below in either case.
  if (!weights.load || (isArrival && !weights.unload)) refuse('净重不能为0')
  if (parts.includes('load') && settled.load.freight.gt(payLimitsOf(waybill, settled).loadPayLimitAmt))
    refuse('装车付运费过高，请调整后再操作！')
  if (isArrival && settled.arrival.freight.lt(0)) refuse('扣款金额不能大于运费')
  if (isArrival && form.othDet > 0 && !form.frtfeeDetReasonType) refuse('扣款原因必选')

  // Compares what the client last saw with a fresh settlement. If it sent a rounding of 0.5 and
  // the settlement now gives 0.3, the form is outdated. A missing arrivePayFrtfee is compared with
  // the fresh value itself, so then only the rounding decides.
  const isOutdated =
    !settled.deductions.rounding.eq(form.roundAmt) ||
    !settled.before.eq(form.arrivePayFrtfee ?? settled.before)
  // This is answered as a success with tips in the body, and returns before anything is stored.
  if (isArrival && isOutdated)
    return { ...ok(), body: { tips: ['运单的费用已发生变化', '请重新进入本页核对'] } }

  requireSameIfPaid(waybill, settled)
  // Unloading weights are passed on only with an arrival; confirming the loading alone must not
  // touch them.
  reweigh(
    waybill,
    ...spreadOver(waybill, 'load', weights.load, inKilograms(form.loadGrosswt)),
    ...(isArrival ? spreadOver(waybill, 'unload', weights.unload, inKilograms(form.unloadGrosswt)) : []),
  )
  for (const part of parts) confirmPart(call.of(trade), waybill, part, decided, nameOf(call.user))
  return ok()
}

confirmation.on<typeof api.submitArrivalPayConfirm>(
  '/gateway/bms/bms-sett-recv/arrival-pay-confirm',
  neededToConfirm,
  confirm,
)
confirmation.on<typeof api.submitPrepayConfirm>(
  '/gateway/bms/bms-sett-recv/prepay-confirm',
  neededToConfirm,
  confirm,
)

confirmation.on<typeof api.submitReceiptConfirm>(
  '/gateway/bms/bms-sett-recv/receipt-confirm',
  RECEIVING.confirmPapers,
  call => {
    const waybill = ownWaybill(call, call.body.waybillId)
    const papersFreight = call.text('receiptPayFrtfee')
    requireAmounts(papersFreight)
    // The whole held amount may be given but no more: with 100 held, 100 passes and 100.01 is
    // refused.
    if (settle(waybill).held.lt(papersFreight)) refuse('回单运费占比过高，请调小回单金额！')
    requireSameIfPaid(waybill, settle(waybill, { ...waybill.receipt.decisions, papersFreight }))
    confirmPart(call.of(trade), waybill, 'papers', { papersFreight }, nameOf(call.user))
    // Number and remark are stored after confirmPart, so they stay as they were if it refuses.
    Object.assign(waybill.receipt, { number: call.text('receiptNo'), remark: call.text('receiptRemark') })
    return ok()
  },
)

/** `/control/hold-back?waybillId=…&amount=100` makes a part of a waybill's freight due with its signed papers. */
confirmation.control('hold-back', ({ of, query }) => {
  // The terms are changed in place on the stored waybill, so the next settlement already reckons
  // with them.
  const { terms } = anyWaybill({ of }, query.waybillId).freight
  Object.assign(terms, { otherReceiptType: '21', receiptPaymentSwitch: '1', receiptAmount: query.amount })
})

/** `/control/driver-review?waybillId=…` has the driver agree to getting less; with `agrees=0` they refuse. */
confirmation.control('driver-review', ({ of, query }) => {
  // Anything but 0 counts as agreement, a missing parameter included.
  answerAsDriver(of(trade), anyWaybill({ of }, query.waybillId), query.agrees !== '0')
})

export default confirmation
