// The steps by which a shipper receives a waybill, part by part.
import { refuse } from '../../answer'
import { partsOf } from '../prices'
import type { Decisions, FreightPart, Trade, Waybill } from '../records'
import { requireStatus, signWaybill } from '../waybills/waybills'
import { settle, type Settlement } from './settlement'

/** In yuan: an other deduction above it needs the driver's consent. */
export const FREE_DEDUCTION = 200

/** The decisions that are made with each part, and go when it is taken back. */
const DECIDED_WITH: Record<FreightPart, (keyof Decisions)[]> = {
  load: ['loadFreight'],
  // prettier-ignore
  arrival: ['heldFreight', 'lossDeduction', 'fixedDeduction', 'otherDeduction', 'otherReason', 'subsidy', 'rounding'],
  papers: ['papersFreight'],
}

export const isConfirmed = ({ receipt }: Waybill, part: FreightPart) =>
  receipt.parts[part]?.status === 'confirmed'

export const isSplit = (waybill: Waybill) => partsOf(waybill).includes('load')

/** Whether the driver would get a part of their freight later, or less of it, than they may expect. */
export function cutsOf(waybill: Waybill, { held, papers, deductions }: Settlement) {
  return {
    isMoreHeld: held.gt(waybill.freight.terms.receiptAmount || 0),
    isMuchDeducted: deductions.other.gt(FREE_DEDUCTION),
    isPapersCut: papers.freight.lt(held),
  }
}

export function requireOpen(waybill: Waybill, part: FreightPart) {
  const statuses = part === 'arrival' ? [] : (['loaded', 'unloading', 'signed'] as const)
  requireStatus(waybill, ['unloaded', ...statuses], '确认收货')
  if (!partsOf(waybill).includes(part)) refuse('该运单没有这笔运费')
  if (waybill.receipt.parts[part]) refuse('该笔运费已确认，请勿重复操作')
  if (waybill.risk) refuse('运单风控异常，请先申诉')
  if (waybill.receipt.problem !== undefined) refuse('问题运单不能确认收货，请先取消标记')
}

function release(trade: Trade, waybill: Waybill, part: FreightPart, by: string, at: Date) {
  if (part === 'arrival') signWaybill(trade, waybill, by, at)
  else waybill.receipt.parts[part] = { status: 'confirmed', at, by }
}

/** Of the decisions only those count that belong to the part. It waits when the driver has to agree. */
export function confirmPart(
  trade: Trade,
  waybill: Waybill,
  part: FreightPart,
  decisions: Decisions,
  by: string,
  at = new Date(),
) {
  requireOpen(waybill, part)
  if (part === 'arrival' && isSplit(waybill) && !isConfirmed(waybill, 'load')) refuse('请先完成装车确认')
  for (const field of DECIDED_WITH[part])
    Object.assign(waybill.receipt.decisions, { [field]: decisions[field] })

  const { isMoreHeld, isMuchDeducted, isPapersCut } = cutsOf(waybill, settle(waybill))
  const mustWait = { load: false, arrival: isMoreHeld || isMuchDeducted, papers: isPapersCut }[part]
  if (mustWait) waybill.receipt.parts[part] = { status: 'waiting', at, by }
  else release(trade, waybill, part, by, at)
}

function reopen({ receipt }: Waybill, part: FreightPart) {
  delete receipt.parts[part]
  for (const field of DECIDED_WITH[part]) delete receipt.decisions[field]
}

export const waitingPartsOf = (waybill: Waybill) =>
  partsOf(waybill).filter(part => waybill.receipt.parts[part]?.status === 'waiting')

/** The driver agrees to what waits for them, or hands it back to the shipper. */
export function answerAsDriver(trade: Trade, waybill: Waybill, agrees: boolean, at = new Date()) {
  for (const part of waitingPartsOf(waybill))
    if (agrees) release(trade, waybill, part, waybill.receipt.parts[part]!.by, at)
    else reopen(waybill, part)
}

/** Takes a confirmation back. Without the arrival's the waybill is no longer signed. */
export function revokePart(waybill: Waybill, part: FreightPart) {
  if (!isConfirmed(waybill, part)) refuse('该笔运费尚未确认，无需撤销')
  if (waybill.payment && waybill.payment.status !== 'failed') refuse('运费已支付，不能撤销')
  if (part === 'load' && waybill.receipt.parts.arrival) refuse('请先撤销卸车确认')
  reopen(waybill, part)
  if (part !== 'arrival') return
  waybill.history = waybill.history.filter(({ status }) => status !== 'signed')
  waybill.status = waybill.history.at(-1)!.status
}
