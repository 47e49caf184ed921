import { APP_CONSTANTS } from '@/configs/app-constants'
import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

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
  waybill: {
    waybillId: string
    waybillPoolId?: string
    waybillCreateDate?: string
    goodsId?: string
    /** What the risk control objects to: paragraphs with a blank line between them. */
    preExamReason?: string
    driverPhone?: string
    /** The driver's name. */
    dcCarrierCompanyName?: string
    busNumber?: string
    sendAddrShorthand?: string
    receiveAddrShorthand?: string
    /** When it was loaded. */
    zcsj?: string
    unloadTime?: string
    goodsName?: string
    /** In tonnes. */
    unloadWeight?: number | string
    /** The unit price. */
    unitRice?: number | string
    settlementType?: number | string
    /** "1" without an invoice, "2" with a special one. */
    freightType?: string
    /** 10: yes. */
    fullProcessFlag?: number | string
    /** "1": the goods are insured. */
    isPremium?: string
  }
  recv: ReceiveState & {
    inqMtd?: string
    entrustFlag?: string
    /** "1": paid in instalments. */
    batchPayFlag?: string
    arrivePayTotalAmt?: number
    receiptPayTotalAmt?: number
    loadPayTotalAmt?: number
    unloadPayTotalAmt?: number
  }
}

export type ReceiveTextFilter =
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
export type ReceiveCodeFilter =
  'freightType' | 'fullProcessFlag' | 'rcStatus' | 'prbWaybillFlag' | 'receiptFlag' | 'batchPayFlag'

export type ReceiveInboundFilter = {
  pageSource: string
  tabType: string
  funcId: number
  recvStatusList?: string[]
  carrierOrgIdList?: string[]
} & Partial<Record<ReceiveTextFilter | `${ReceiveTimeFilter}${'Start' | 'End'}`, string>> &
  Partial<Record<ReceiveCodeFilter, string | number>>

export const queryReceiveInboundPage = post<PageQuery<ReceiveInboundFilter>, ReceiveListRow[]>(
  'shipper',
  '/rdk-orch-bmsquery/inbound/select-for-page',
  { urlPrefix: '' },
)

const receivingStep =
  <Body extends object>(step: string) =>
  (body: { waybillId: string } & Body) =>
    post<object, unknown>('shipper', `/bms-sett-recv/${step}`, { urlPrefix: '/bms' })({
      ...body,
      sysType: APP_CONSTANTS.sysType,
    })

export const markProblemWaybill = receivingStep<{ prbWaybillFlag: 0 | 1; prbWaybillReason?: string }>(
  'mark-problem-waybill',
)
export const cancelFullTruckReceive = receivingStep('cancel-full-truck-recv')
export const cancelSplitReceive = receivingStep('cancel-split-recv')
export const cancelReceiptConfirm = receivingStep('cancel-receipt-confirm')
