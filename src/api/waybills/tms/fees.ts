import { post } from '@/service'
import type { Rows } from '@/service/paging'

const QUIET = { hideBusinessErrorToast: true }

export interface WaybillFeeItem {
  /** Under one of four names. */
  feeItemCode?: string
  costCode?: string
  feeCode?: string
  chrgCode?: string
  feeItemName?: string
  asCostName?: string
  costName?: string
  /** 100: receivable, 200: payable; under either name. */
  feeType?: number | string
  costType?: number | string
  /** 10: money comes in, 20: it goes out. */
  costDirection?: number | string
  /** In yuan, under one of six names. */
  finalEffAmt?: number | string
  feeItemAmount?: number | string
  feeItemAmt?: number | string
  calcAmt?: number | string
  amount?: number | string
  feeAmount?: number | string
  /** 1: typed by hand. */
  manualFlag?: number | string
  /** 1: its pricing rule has been deleted. */
  delFlag?: number | string
  calcType?: number | string
  calcFormula?: string
  chrgName?: string
  settMtd?: number | string
}

/** A detail has its fees in one of these lists. */
export type WaybillFeeLists = Partial<
  Record<
    'feeDetl' | 'tmsWaybillFeeItemDTOList' | 'tmsWaybillFeeItemBOList' | 'waybillFeeItemDTOS',
    WaybillFeeItem[]
  >
>

/** 10 at once, 20 monthly, 30 on arrival, 40 against the receipt, 50 in parts. */
export type SettlementMethods = Partial<
  Record<'receivableSettMtd' | 'payableDriverSettMtd' | 'payableCarrierSettMtd', number | string>
>

/** What a waybill that is created or changed says of its fees. */
export interface TmsFeeBlocks {
  tmsWaybillSettlement: SettlementMethods
  tmsWaybillFeeItemBOList: WaybillFeeItem[]
}

export interface CostItem {
  costCode?: string
  costName?: string
  costType?: number | string
  costDirection?: number | string
  waybillSwitch?: number | string
}

/** The company's kinds of cost that waybills may carry. */
export const fetchWaybillCostItems = post<{ companyId: string; waybillSwitch: 1 }, Rows<CostItem>>(
  'shipper',
  '/bms-cost-manage-query/list-by-company-id',
  QUIET,
)

/** The company's fees are those of both. */
export const COST_CONFIG_TYPES = [20, 30] as const

export interface CostConfigItem {
  costItemCode?: string
  costCode?: string
}

export const fetchCostConfigDetail = post<
  { companyId: string; configType: (typeof COST_CONFIG_TYPES)[number] },
  CostConfigItem[] | { configInfo?: CostConfigItem[] } | null
>('shipper', '/rdk-trans-user/order-config/cost-config-detail', { ...QUIET, urlPrefix: '' })

export const trialCalcWaybillFees = post<object, { feeItemList?: WaybillFeeItem[] } | null>(
  'shipper',
  '/bill/waybill-fee-detl/trial-calc',
  QUIET,
)
