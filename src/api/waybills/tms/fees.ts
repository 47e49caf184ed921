import { post } from '@/service'
import type { Rows } from '@/service/paging'

const QUIET = { hideBusinessErrorToast: true }

export interface WaybillFeeItem {
  feeItemCode?: string
  feeItemName?: string
  feeType?: number | string
  /** In yuan, under either name. */
  finalEffAmt?: number | string
  feeItemAmount?: number | string
  manualFlag?: number | string
  calcType?: number | string
  calcFormula?: string
  chrgName?: string
  settMtd?: number | string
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
