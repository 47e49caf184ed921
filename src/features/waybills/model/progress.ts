// How far a waybill has come. Rules ask this instead of listing statuses, so all of them know a new one.
import type { WaybillStatusCode } from '@/api/waybills/waybill-types'
import { WaybillStatus } from '@/configs/trade-codes'
import { getWaybillStatusCode, type StatusHolder } from './readers'

type Meaning = 'step' | 'partial step' | 'cancelled'

const { CREATED, ACCEPTED, LOADING, LOADED, UNLOADING, UNLOADED, SIGNED, CANCELLING, CANCELLED } =
  WaybillStatus

/** A partial step is done at some of several stops. Whoever asks to cancel counts as cancelled. */
const MEANINGS: Record<WaybillStatusCode, Meaning> = {
  [CREATED]: 'step',
  [ACCEPTED]: 'step',
  [LOADING]: 'partial step',
  [LOADED]: 'step',
  [UNLOADING]: 'partial step',
  [UNLOADED]: 'step',
  [SIGNED]: 'step',
  [CANCELLING]: 'cancelled',
  [CANCELLED]: 'cancelled',
}

/** Undefined for a status that the app doesn't know. */
const meaningOf = (waybill: StatusHolder): Meaning | undefined =>
  MEANINGS[getWaybillStatusCode(waybill) as WaybillStatusCode]

export const isPartlyDone = (waybill: StatusHolder) => meaningOf(waybill) === 'partial step'
export const isCancellingOrCancelled = (waybill: StatusHolder) => meaningOf(waybill) === 'cancelled'

/** The codes rise with the steps. A cancelled waybill has reached none. */
export const hasReached = (waybill: StatusHolder, step: WaybillStatusCode) =>
  (meaningOf(waybill) === 'step' || isPartlyDone(waybill)) &&
  Number(getWaybillStatusCode(waybill)) >= Number(step)

export const isBeforeLoading = (waybill: StatusHolder) =>
  hasReached(waybill, CREATED) && !hasReached(waybill, LOADING)
/** Until it is signed for. */
export const isUnderWay = (waybill: StatusHolder) =>
  hasReached(waybill, CREATED) && !hasReached(waybill, SIGNED)
