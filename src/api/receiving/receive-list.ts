/*
 * Queries the receiving list page by page and sends the actions on one of its waybills: marking a
 * problem and cancelling a confirmation. The list comes from the query service without a URL
 * prefix, while the actions go through `receivingStep` to `/bms`. `ReceiveState` carries the
 * statuses that the two sides share.
 */
import { APP_CONSTANTS } from '@/configs/app-constants'
import { post } from '@/service'
import type { PageQuery } from '@/service/paging'
import type { InboundRecv, InboundWaybill } from './inbound-types'

/** Where a waybill stands on the receiving side: all that decides which actions it allows. */
export type ReceiveState = Partial<
  Record<
    | 'waybillStatus'
    | 'recvStatus'
    | 'rcStatus'
    | 'rcAuditRslt'
    | 'prbWaybillFlag'
    | 'receiptFlag'
    | 'receiptCfmStatus',
    string | number | null
  >
>

export interface ReceiveListRow {
  waybill: InboundWaybill & { waybillId: string }
  recv: InboundRecv
}

type ReceiveTextFilter =
  | 'waybillId'
  | 'waybillAlias'
  | 'orderAlias'
  | 'orderId'
  | 'busNumber'
  | 'dcCarrierCompanyName'
  | 'driverPhone'
  | 'goodsName'
  | 'originAddr'
  | 'destAddr'
export type ReceiveTimeFilter = 'zcsj' | 'unloadTime' | 'waybillCreateDate'
type ReceiveCodeFilter =
  'freightType' | 'fullProcessFlag' | 'rcStatus' | 'prbWaybillFlag' | 'receiptFlag' | 'batchPayFlag'

/**
 * The time filters become pairs by template type: `zcsj` gives `zcsjStart` and `zcsjEnd`. A name
 * added to `ReceiveTimeFilter` gets both ends by itself.
 */
export type ReceiveInboundFilter = {
  pageSource: string
  tabType: string
  funcId: number
  recvStatusList?: string[]
  carrierOrgIdList?: string[]
} & Partial<Record<ReceiveTextFilter | `${ReceiveTimeFilter}${'Start' | 'End'}`, string>> &
  Partial<Record<ReceiveCodeFilter, string | number>>

/**
 * Rows arrive as `Partial`, so `waybill` or `recv` may be missing; check both before treating one
 * as a `ReceiveListRow`.
 */
export const queryReceiveInboundPage = post<PageQuery<ReceiveInboundFilter>, Partial<ReceiveListRow>[]>(
  'shipper',
  '/rdk-orch-bmsquery/inbound/select-for-page',
  { urlPrefix: '' },
)

/**
 * Takes the path first and the body later, so each action states its own extra fields. Without a
 * type argument, as for the cancellations, `waybillId` is the one field required.
 */
const receivingStep =
  <Body extends object>(path: string) =>
  (body: { waybillId: string } & Body) =>
    post<object, unknown>('shipper', path, { urlPrefix: '/bms' })({
      ...body,
      sysType: APP_CONSTANTS.sysType,
    })

export const markProblemWaybill = receivingStep<{ prbWaybillFlag: 0 | 1; prbWaybillReason?: string }>(
  '/bms-sett-recv/mark-problem-waybill',
)
export const cancelFullTruckReceive = receivingStep('/bms-sett-recv/cancel-full-truck-recv')
export const cancelSplitReceive = receivingStep('/bms-sett-recv/cancel-split-recv')
export const cancelReceiptConfirm = receivingStep('/bms-sett-recv/cancel-receipt-confirm')
