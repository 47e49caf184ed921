import { post } from '@/service'
import type { Rows } from '@/service/paging'

export interface WaybillFeeItem {
  /** The fee's code, in one of these four fields. */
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
  /** 1: taken over from the order. */
  inheritFlag?: number | string
  /** 1 fixed price, 2 formula, 3 ladder. */
  calcType?: number | string
  calcFormula?: string
  /** 1 worked out, 2 failed, for the reason that follows. */
  calcStatus?: number | string
  errorInfo?: string
  /** The name of its pricing rule. */
  chrgName?: string
  settMtd?: number | string
}

/** A detail has its fees in one of these lists. */
export type WaybillFeeLists = Partial<
  Record<
    | 'feeDetl'
    | 'tmsWaybillFeeItemDTOList'
    | 'tmsWaybillFeeItemBOList'
    | 'waybillFeeItemDTOS'
    | 'tmsWaybillFeeItemDTOS',
    WaybillFeeItem[]
  >
>

/** 10 at once, 20 monthly, 30 on arrival, 40 against the receipt, 50 in parts. */
export type SettlementMethods = Partial<
  Record<'receivableSettMtd' | 'payableDriverSettMtd' | 'payableCarrierSettMtd', number | string>
>

export type Freights = Partial<
  Record<'receivableFreight' | 'payableDriverFreight' | 'payableCarrierFreight', number | string>
>

/** A fee as it is sent. The three freights go by their standard codes, never by the company's own. */
export interface FeeItemEntry {
  costCode: string
  feeType: number | string
  manualFlag: 0 | 1
  feeItemAmount: number
}

/** The same where nothing but the fees is changed. */
export interface TmsWaybillFeeItemBO extends FeeItemEntry {
  feeItemName: string
  chrgName: string | null
  calcFormula: string | null
  calcType: number | null
  delFlag: number
  costDirection: string
  inheritFlag: 0 | 1
  settMtd?: string
  /** Of the driver's freight on a matched waybill. "1": it, or its way of settling, has changed. */
  editedFlag?: '0' | '1'
}

/** What a waybill that is created or changed says of its fees. */
export interface TmsFeeBlocks {
  tmsWaybillSettlement: Freights & SettlementMethods
  tmsWaybillFeeItemBOList: FeeItemEntry[]
}

export interface CostItem extends WaybillFeeItem {
  waybillSwitch?: number | string
}

/** The company's kinds of cost that waybills may carry. */
export const fetchWaybillCostItems = post<{ companyId: string; waybillSwitch: 1 }, Rows<CostItem>>(
  'shipper',
  '/bms-cost-manage-query/list-by-company-id',
)

/** A company's fees are set up in both of these types of configuration. */
export const COST_CONFIG_TYPES = [20, 30] as const

export interface CostConfigItem {
  costItemCode?: string
  costCode?: string
}

export const fetchCostConfigDetail = post<
  { companyId: string; configType: (typeof COST_CONFIG_TYPES)[number] },
  CostConfigItem[] | { configInfo?: CostConfigItem[] } | null
>('shipper', '/rdk-trans-user/order-config/cost-config-detail', { urlPrefix: '' })

/** In tonnes, cubic metres and kilometres. */
export interface FeeTrialRequest {
  waybillId?: string
  operatorCompanyId?: string
  carrierBelongOrgId?: string
  customerId?: string
  customerName?: string
  lineId?: string
  lineMileage?: string
  goodsNames?: string[]
  /** These three count the stops beyond the first of each side. */
  loadingPointCount: number
  unloadingPointCount: number
  wayPointCount: number
  goodsType?: string
  departureAddrId?: string
  destinationAddrId?: string
  plateNo?: string
  trailerPlateNo?: string
  vehicleTypeLength?: string
  carrierCompanyId?: string
  loadTime?: string
  unloadTime?: string
  loadWeight: number
  unloadWeight: number
  deficitWeight: number
  goodsTotalVolume: number
  goodsTotalWeight: number
  singleCarTotalQuantity?: number
}

/** Prices a waybill by the company's rules. The fields of its fees may come in snake case. */
export const calcWaybillFeeTrial = post<FeeTrialRequest, { feeItemList?: WaybillFeeItem[] } | null>(
  'shipper',
  '/bill/waybill-fee-detl/trial-calc',
)
