/*
 * Lists reasons for cancelling a waybill and sends the cancellation steps through two routes. The
 * TMS calls take the reason or the decision at the top level of the body. The other route posts
 * every step to one status path, where `sceneType` tells the steps apart and `bizParam` holds the
 * details. The helpers for answering and withdrawing both pass through `updateWaybillStatus`.
 */
import { APP_CONSTANTS } from '@/configs/app-constants'
import { post } from '@/service'
import type { Rows } from '@/service/paging'

const TMS = { urlPrefix: '' }

type ReasonField =
  | 'canclReason'
  | 'cancelReason'
  | 'reasonName'
  | 'reasonDesc'
  | 'enumName'
  | 'name'
  | 'label'
  | 'dictLabel'
  | 'text'

/** Its text stands under one of many names. */
export type CancelReason = string | (Partial<Record<ReasonField, string>> & { sortNo?: number })

export const listCancelReasons = post<{ applcTmlList: 'shipper' }, Rows<CancelReason>>(
  'logistics',
  '/shipper/canclreason/list',
  { urlPrefix: '/rdk-wbquery' },
)

export const cancelTmsWaybill = post<{ waybillId: string; cancelReason: string }, unknown>(
  'shipper',
  '/tms/tmsGenerate/cancelWaybill',
  TMS,
)

export const decideTmsWaybillCancel = post<{ waybillId: string; cancelProcessStatus: string }, unknown>(
  'shipper',
  '/tms/tmsGenerate/cancelDecision',
  TMS,
)

export interface WaybillStatusChange {
  waybillId: string
  /** "50" cancels, "60" answers the driver's wish to cancel, "61" withdraws one's own. */
  sceneType: '50' | '60' | '61'
  bizParam?: { cancelProcessStatus: string; cancelType?: number; cancelReason?: string }
}

const postStatus = post<WaybillStatusChange & { sysType: string }, unknown>('shipper', '/waybill/status', {
  urlPrefix: '/rdk-waybill',
})

/**
 * `sysType` is added here, after the spread, so callers needn't supply it and can't override it.
 */
export const updateWaybillStatus = (change: WaybillStatusChange) =>
  postStatus({ ...change, sysType: APP_CONSTANTS.sysType })

/**
 * Agreeing sends "80" and declining "70", both under scene "60".
 */
export const answerDriverCancel = (waybillId: string, agrees: boolean) =>
  updateWaybillStatus({ waybillId, sceneType: '60', bizParam: { cancelProcessStatus: agrees ? '80' : '70' } })

/**
 * Sends the fixed status "71"; no reason goes with it.
 */
export const withdrawWaybillCancel = (waybillId: string) =>
  updateWaybillStatus({ waybillId, sceneType: '61', bizParam: { cancelProcessStatus: '71' } })

/** Counts a cancellation in the driver's record. */
export const updateDriverCancelNum = post<{ driverId: string }, unknown>(
  'shipper',
  '/eval/EvalDriverInfo/updateDriverCancelNum',
  { urlPrefix: '' },
)
