// The transport management takes a waybill's last steps back.
import { refuse } from '../../answer'
import type { Reversal, Waybill, WaybillStep, WaybillStop } from '../records'
import { requireStatus, stopsAt } from './waybills'

type Author = Pick<Reversal, 'by' | 'at' | 'remark'>

const WORK = {
  load: { deed: '取消装货', partly: 'loading', done: 'loaded' },
  unload: { deed: '取消卸货', partly: 'unloading', done: 'unloaded' },
} as const

/**
 * Photos belong to a step by `stepId`. They are copied into the reversal before they leave the
 * waybill, so the order of these lines matters.
 */
function takeBack(waybill: Waybill, step: WaybillStep, author: Author, weighing?: WaybillStop['weighing']) {
  if (waybill.kind !== 'tms') refuse('只有TMS运单可以回退状态')
  if (waybill.payment && waybill.payment.status !== 'failed') refuse('运费已发起支付，不能回退运单状态')
  const photos = waybill.photos.filter(({ stepId }) => stepId === step.id)
  waybill.reversals = [...(waybill.reversals ?? []), { ...author, status: step.status, weighing, photos }]
  waybill.photos = waybill.photos.filter(photo => !photos.includes(photo))
  waybill.history = waybill.history.filter(other => other !== step)
  // The status is always that of the last step left, so a step must remain: the "created" one
  // does.
  waybill.status = waybill.history.at(-1)!.status
}

export function undoSigning(waybill: Waybill, author: Author) {
  requireStatus(waybill, ['signed'], '取消签收')
  takeBack(waybill, waybill.history.at(-1)!, author)
  waybill.receipt.parts = {}
}

export function undoWorkAtStop(waybill: Waybill, side: WaybillStop['side'], stopId: string, author: Author) {
  const { deed, partly, done } = WORK[side]
  requireStatus(waybill, [partly, done], deed)
  // A step doesn't name its stop. The weighed stops, sorted by time, are therefore matched by
  // position with the steps of this side. With B weighed at 8:00 and A at 9:00, undoing A takes
  // `steps[1]`.
  const visited = stopsAt(waybill, side)
    .filter(stop => stop.weighing)
    .sort((one, other) => +one.weighing!.at - +other.weighing!.at)
  const stop = visited.find(({ id }) => id === stopId) ?? refuse('装卸货节点不存在')
  const steps = waybill.history.filter(({ status }) => status === partly || status === done)
  // The weighing goes into the reversal first; the next line deletes it from the stop, which opens
  // it for `workAtStop` again.
  takeBack(waybill, steps[visited.indexOf(stop)], author, stop.weighing)
  delete stop.weighing
  // With one stop open again, the work is only partly done.
  if (waybill.status === done) waybill.status = waybill.history.at(-1)!.status = partly
}
