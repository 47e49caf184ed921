import { post } from '@/service'
import type { CashierPage } from '@/api/h5/cashier'

export interface FeeConfig {
  /** 0 or nothing: free. */
  unitPrice?: number
  unitType?: string
  mobileRightsUrl?: string
  detailList?: { id: string; totalPrice: number; quantity: number; unitType?: string }[]
}

/** What a service costs; the first one counts. */
export const fundFeeConfigList = post<{ feeType: number; bizType?: number }, FeeConfig[]>(
  'shipper',
  '/fund-fee-config/list',
)

export interface EntrustFeeDue {
  goodsId?: string
  goodsSourceName?: string
  /** In yuan; 0 or nothing when none is due. */
  entrustFee?: number
  waybillCount?: number
  stmtNo?: string
}

/** The entrust fee that is still to be paid. An empty `goodsId` asks for any goods source of the company. */
export const queryNeedPayEntrustFeeAPI = post<{ goodsId: string }, EntrustFeeDue | null>(
  'shipper',
  '/sett/entrust-fee/query-need-pay',
)

export const listByEntrustFeeFlow = post<
  { goodsId: string },
  { goodsId?: string; operateTime?: string; operateName?: string; flowDesc?: string; flowStatus?: number }[]
>('shipper', '/entrust-fee-flow/list-by-entrust-fee-flow')

export interface CashierOrder {
  /** A goods source ("10") or a waybill (40). */
  bizCode: string
  bizType: '10' | 40
  uCode: 100
  /** 10: cash, 20: counts of a benefit, 30: both. */
  payMode: 10 | 20 | 30
  payableAmount: number | string
  payAmount: number | string
  benefitType?: number
  discountAmount?: number | string
  discountQuantity?: number | string
  discountUnit?: 10
}

/** Opens a payment with the cashier. */
export const payMoney = post<CashierOrder, CashierPage>('shipper', '/account/call-checkstand')

/** Ends a cashier order that nobody has paid. */
export const closeUnifiedOrder = post<{ bizOrderNo: string; bizType: 40 }, unknown>(
  'shipper',
  '/account/close-unified-order',
)

/** How a driver can be paid. */
export const queryPayChannel = post<
  { bizType: '40'; payeeId: string; payeeName: string; payeeType: 1 },
  { payChannel?: string; accountStatus?: string }
>('public', '/pay/channel-query')

/** `accountAuthTag` 51: the driver's wallet is open. */
export const checkDriverRelationStatus = post<
  { statusTag: 10; driverId: string },
  { accountAuthTag?: number | string }
>('shipper', '/account/relation-status-check-driver')

/** Asks the driver to open a wallet. */
export const pushDriverOpenWallet = post<{ driverId: string; channel: string }, unknown>(
  'shipper',
  '/push/to-driver',
)

export interface PrepaymentLimit {
  overLimit?: boolean | number | string
  prepayMax?: number
  /** Of the estimated freight of a vehicle, in per cent. */
  limitRate?: number
}

export const prepayCheckAPI = post<
  {
    /** A pricing unit. */
    chargeType: string
    enquiryTypeBasePrice: number | string
    prePayMoney: number | string
    enquiryType: string
  },
  PrepaymentLimit
>('shipper', '/prepayment/prepayCheck')

export const receiptPayCheckAPI = post<
  {
    /** A pricing unit. */
    quantityUnits: string
    enquiryTypeBasePrice: number | string
    receiptAmount: number | string
    enquiryType: string
  },
  PrepaymentLimit
>('shipper', '/prepayment/receiptPayCheck')
