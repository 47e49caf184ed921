import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

/** Where a waybill stands in the settlement pool. */
export const queryBmsWaybillPoolStatus = post<
  { waybillId: string },
  { waybillPoolId?: string; waybillId?: string; riskLevel?: string } | null
>('shipper', '/sett/bms-waybill-pool/query-status')

export interface PreReviewFilter {
  waybillId?: string
  startSiteShortName?: string
  endSiteShortName?: string
  networkMainBodyName?: string
  signStime?: string
  signEtime?: string
  payStatusList?: string[]
  previewStatusList?: string[]
  /** 1: all, 3: to be reviewed, 4: to be paid, 5: paid. */
  tabFlag: number
  freightType: 2
}

/** A waybill on its way through the review before its freight is paid. */
export interface PreReviewWaybill {
  waybillId: string
  waybillStatus: string
  /** 10: to be applied for, 20: in review, 30: passed, 90: failed. */
  previewStatus: number
  /** 10: to be paid, 20: being paid, 30: paid, 90: failed. */
  payStatus: number
  shipperBussFlowDTO?: { riskLevel?: string }
  entrustType?: number
  enquiryType?: string
  invoiceableFlag?: number
  freightPaymentMethod?: string
  sendAddr?: string
  receiveAddr?: string
  loadTime?: string
  unloadTime?: string
  freightAmount?: number
  taxRate?: number
  invoiceAmount?: number
  retainFreight?: number
  actualPayment?: number
  networkMainBodyName?: string
  carrierCompanyId?: string
}

export const queryFreightFeeSettList = post<
  PageQuery<PreReviewFilter> & { sort?: number },
  PreReviewWaybill[]
>('shipper', '/sett/freight-fee-sett/query-list')

export const cancelFreightFeeInvoice = post<{ waybillIdList: string[] }, unknown>(
  'shipper',
  '/sett/freight-fee-sett/cancel-invoice',
  { refusalText: '终止开票失败' },
)

export const submitFreightPreliminaryReview = post<{ waybillIdList: string[] }, unknown>(
  'shipper',
  '/sett/freight-fee-sett/preliminary-review',
  { refusalText: '提交预审失败' },
)

/** What went wrong with a waybill's settlement, in the first row. */
export interface WaybillSettlementResult {
  /** 1: transferred, 2: settlement ended, 3: payment ended; any other: nothing. */
  settlementFlag?: number | string
  /** A text, or seconds or milliseconds, like the other times. */
  transferSettlementTime?: string | number
  networkMainBodyName?: string
  terminSettlementTime?: string | number
  terminSettReason?: string
  terminatePaymentTime?: string | number
  terminatePaymentReason?: string
}

export const queryWaybillSettlementResult = post<{ busBillId: string }, WaybillSettlementResult[]>(
  'shipper',
  '/bms/bmsTerminationPay/queryWaybillSettlementResult',
  { urlPrefix: '' },
)

export interface SettlementRecordFilter {
  busId: string
  /** When the waybill was created, in ms. */
  createDate: number | null
  platCode: '46'
  busType: '130'
  operationTypeList: ['370', '380']
}

export interface SettlementRecord {
  operationRecordId?: string
  /** "370": passed, "380": not passed. */
  operationType: string
  createDate?: string
  createBy?: string
  remark?: string
}

/** How the platform judged a waybill's settlement. */
export const pageQueryOperationRecords = post<PageQuery<SettlementRecordFilter>, SettlementRecord[]>(
  'shipper',
  '/bms/OperationRecord/dcsOperationRecordPaging',
  { urlPrefix: '' },
)
