// What the receiving side knows of one waybill beside its detail. Amounts are yuan.
import { post } from '@/service'
import type { ReceiveState } from './receive-list'

export type Amount = number | string | null

export interface InboundReceipt extends Omit<ReceiveState, 'waybillStatus'> {
  loadCfmStatus?: string
  prbWaybillReason?: string
  /** These four tell of the confirmation of the signed papers. */
  receiptNo?: string
  operator?: string
  confirmTime?: string
  remark?: string
}

export interface InboundPayment {
  transactionAmount?: Amount
  payType?: string
  driverFreight?: Amount
  priceDiff?: Amount
  payNo?: string
  /** When it was applied for. */
  confirmPayTime?: string
  paySuccessTime?: string
  payStatus?: string | number
  applicant?: string
}

export interface InboundPay {
  payeeName?: string
  payeeBankAccount?: string
  /** A code of the dictionary "pvx_bank_code_enum". */
  payeeBankName?: string
  payStatus?: string | number
  details?: InboundPayment[]
}

/** One instalment of the freight. */
export interface FeeItem {
  /** "10" on loading, "20" for the signed papers, "30" on arrival. */
  feeType?: string
  /** "20": confirmed. */
  feeStatus?: string
  /** What the shipper pays for it. */
  custPaybTotalAmt?: Amount
  /** What the driver gets, before deductions and subsidy and after them. */
  freight?: Amount
  freightAfterDeduct?: Amount
  /** Deducted for lost tonnes, by a fixed rule, for another reason, and by rounding; then their sum. */
  kuiTonsDet?: Amount
  fixDet?: Amount
  othDet?: Amount
  roundAmt?: Amount
  deductAmount?: Amount
  subsFrtfee?: Amount
  diffPrice?: Amount
  /** The fee for the cargo guarantee. */
  premiumAmount?: Amount
}

/** The freight as one party pays it. */
export interface FeeEntry {
  /** "B2" settles with the driver; "B1" has handed the transport to a B2. */
  userType?: string
  totalAmt?: Amount
  diffPriceTotalAmt?: Amount
  driverFreightTotalAmt?: Amount
  feeList?: FeeItem[]
}

export interface ReceiveInboundInfo {
  receipt?: InboundReceipt
  pay?: InboundPay
  feeInfo?: FeeEntry[]
}

/** `funcId` is that of the list which the page serves. An amount that is null is nothing to pay. */
export const queryInboundWaybillInfo = post<
  { waybillId: string; funcId: number },
  ReceiveInboundInfo[] | null
>('logistics', '/rdk-orch-bmsquery/inbound/waybill-info', { keepsNulls: true })

/** Adds the price difference to a unit price. */
export const queryFpPrice = post<
  { price: number; waybillId: string },
  { waybillId?: string; fpPrice?: Amount }[] | null
>('logistics', '/rdk-orch-bmsquery/inbound/query-fp-price')

export const queryInboundDeductDetail = post<
  { waybillId: string },
  { waybillId?: string; rcStatus?: string | number }[] | null
>('logistics', '/rdk-orch-bmsquery/inbound/query-deduct-detail')

export interface UserWaybillDetail {
  shipperCompanyId?: string
  carrierCompanyId?: string
  loadTime?: string
  unloadTime?: string
  loadShowTime?: string
  /** In either of these two fields. */
  unLoadShowTime?: string
  unloadShowTime?: string
}

export const queryUserWaybillDetail = post<{ waybillId: string }, UserWaybillDetail | null>(
  'logistics',
  '/rdk-wbquery/user/waybill/detail',
)
