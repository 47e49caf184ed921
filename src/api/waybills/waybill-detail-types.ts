import type { FixedDeduction, Instalments, LossDeductible } from '@/api/pricing/settlement-types'
import type { TmsPlace } from './tms/blocks'
import type { SettlementMethods, WaybillFeeLists } from './tms/fees'
import type { ViewLimits, WaybillDriver, WaybillRow, WaybillState } from './waybill-types'

interface WaybillGoods {
  goodsName?: string
  goodsType?: string
  goodsNameId?: string
  goodsId?: string
  customGoodsNo?: string
  packType?: string
  tempCtrlRangeType?: string
  imageList?: string[]
  /** In tonnes. */
  goodsTotalWeight?: number
  /** In tonnes. */
  totalWeight?: number
  goodsTotalVolume?: number
  totalVolume?: number
  quantity?: number
  singleCarQuantity?: number
  pricingUnit?: string
  pricingTotalQuantity?: number
  sendLocInstName?: string
  recvLocInstName?: string
}

interface WaybillVehicle extends WaybillDriver {
  waybillAlias?: string
  alias?: string
  remark?: string
  carCode?: string
  trailerPlateNo?: string
  trailerCarCode?: string
  /** What it may carry, in kg. */
  verifyLoadWeight?: number
  transportMileage?: number
}

interface WaybillAccount {
  reportStatus?: number | string
  unitPrice?: number
  inctaxUnitPrice?: number
  priceDifferenceType?: number
  pricingMethod?: string
  zeroRoundingMethod?: string
  networkMainBodyId?: string
  networkMainBodyName?: string
  loadQuantity?: number
  unloadQuantity?: number
}

export interface WaybillDetail extends WaybillRow, LossDeductible, WaybillFeeLists {
  tmsWaybillSettlement?: WaybillState & SettlementMethods
  tmsWaybillDepList?: (TmsPlace<'departure'> & { createSeqNo?: number })[]
  tmsWaybillDestList?: (TmsPlace<'destination'> & { createSeqNo?: number })[]
  /** Both ends of a waybill without those lists. */
  tmsWaybillDestination?: TmsPlace<'departure' | 'destination'>
  /** 20: the freight is hidden from the driver. */
  visType?: number
  lineId?: string
  /** In metres. */
  lineMileage?: number
  createTime?: string
  acceptTime?: string
  loadTime?: string
  unloadTime?: string
  tmsWaybillTransport?: { loadTime?: string; unloadTime?: string }
  /** Stands in one of three places; `estArriveDate` comes last. */
  estArrivedDate?: string
  waybillExtendDTO?: { estArrivedDate?: string }
  waybillExtend?: { estArrivedDate?: string }
  customerName?: string
  alias?: string
  waybillAlias?: string
  orderAlias?: string
  remark?: string
  handlerName?: string
  carrierBelongOrgName?: string
  goodsPackageId?: string
  invoiceStatus?: string
  /** The status, as some services spell it. */
  wabillStatus?: number | string
  cancelReason?: string
  /** False: the company doesn't carry it itself. */
  isCarrier?: boolean

  unitPrice?: number
  inctaxUnitPrice?: number
  priceDifferenceType?: number
  inctaxFreightAmount?: number
  taxRate?: number
  grossProfit?: number
  freezeAmount?: number
  couponName?: string
  /** A pricing unit. */
  pricingMethod?: string
  dispatchQuantity?: number
  roundingMode?: string
  zeroRoundingMethod?: string
  settWeightType?: string
  settlementWeight?: number
  settlementQuantity?: number
  deductibleRule?: LossDeductible
  fixDetInfo?: FixedDeduction
  payInfo?: Instalments
  /** In yuan, as the settlement pool has them. */
  bmsPriceInfo?: {
    handleTotalAmount?: number
    shipperTotalAmount?: number
    applyAmount?: number
    driverApplyAmount?: number
    driverUnpaidAmount?: number
  }

  /** In kg. */
  loadRoughGoodsWeight?: number
  unloadRoughGoodsWeight?: number
  loadQuantity?: number
  unloadQuantity?: number
  /** "20" and "30": reported to the authorities. It stands in one of three places. */
  reportStatus?: number | string
  settlementInfoDTO?: { reportStatus?: number | string }
  highway?: { containerSealNo?: string; containerNo?: string }

  goodsInfoDTO?: WaybillGoods
  tmsWaybillGoods?: WaybillGoods
  tmsWaybillGoodsList?: (WaybillGoods & { totalWt?: number; totalVol?: number; sglVehTotalCnt?: number })[]
  transportInfoDTO?: WaybillVehicle
  driverInfoDTO?: WaybillDriver
  vehicleInfoDTO?: WaybillVehicle
  tmsWaybillCapacity?: WaybillDriver
  accountInfoDTO?: WaybillAccount
  otherInfoDTO?: { customerName?: string; remark?: string; imageList?: string[] }
}

/** The same for a waybill that others carry. */
export interface DownstreamWaybillDetail extends WaybillDetail, ViewLimits {}
