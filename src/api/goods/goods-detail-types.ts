import type { AssignedDriver, GoodsRow } from './goods-source-types'
import type { Route } from '@/api/places/route-types'
import type { FixedDeduction, Instalments, LossDeductible } from '@/api/pricing/settlement-types'

export interface GoodsSourceDetail {
  goodsQrCode?: string
  enquiryType?: number
  invoiceType?: number
  transportType?: string
  cancelReason?: string
  /** In metres; stands in for that of `lineAddress`. */
  transportMileage?: number
  goodsSource?: GoodsSource
  goodsSourceExt?: FixedDeduction & { tmplType?: string }
  goodsInfo?: GoodsInfo
  lineAddress?: Route & {
    sendLocInstName?: string
    recvLocInstName?: string
    startSiteShortName?: string
    endSiteShortName?: string
    lineId?: string
    lineShortName?: string
    /** In metres. */
    lineMileage?: number
    /** In metres. */
    transportMileage?: number
    locCnt?: number
    loadType?: number
    loadMode?: number
  }
  transportInfo?: {
    transportType?: string
    vehicleTypeLength?: string
    assignCarTypeLength?: string
    vehicleRelList?: { vehicleTypeCode: string; vehicleLength?: string | string[] }[]
    /** In 10,000 yuan. What is asked of carriers, like the rest. */
    carrierRegCapital?: number
    demandTransportDays?: number
    performanceBond?: number
    vehicleQualDesc?: string
    /** 10: yes, 20: no. */
    needTrackService?: number
  }
  settlementInfo?: FixedDeduction & {
    goodsFixDetCommand?: FixedDeduction
    lossDeductible?: LossDeductible | null
    exctaxUnitPrice?: number
    roundingMode?: string
    zeroRoundingMethod?: string
    settMethod?: string
    /** In working days. */
    settlementPeriod?: string
    fpFreightDiffRate?: number | string
    enquiryRange?: number
    plfDriverReceiveFlag?: number
    transportType?: string
  }
  /** Where the own company's quote stands. */
  goodsSourceQuoteSupplier?: { quoteRounds?: number; quoteStatus?: number }
  goodsAssignSupplierList?: AssignedDriver[]
  attachmentList?: { attachmentUrl?: string }[]
}

/** The goods source itself, within its detail. */
export interface GoodsSource extends Partial<GoodsRow>, Instalments {
  carrierOrderNo?: string
  goodsParentId?: string
  createSource?: number
  dsptCreateFlag?: number
  orderFlag?: number
  orderSplit?: string
  publishCompanyName?: string
  customerName?: string
  networkMainBodyName?: string
  alias?: string
  customGoodsNo?: string
  goodsSourceRemark?: string
  /** The phone that drivers report to. */
  rptnoPhone?: string
  /** 10: any driver of the platform may take the order. */
  plfDriverReceiveFlag?: number
  auditRemark?: string
  /** Why it was cancelled: in the first of these that holds a text. */
  cancelReason?: string
  canclReason?: string
  reason?: string
  /** 30 with a `contactSignStatu` of 0, 10 or 20: a contract waits to be signed. */
  bizModelType?: number
  contactSignStatu?: number
  validTime?: string
  validUntil?: string
  loadStime?: string
  loadEtime?: string
  unloadStime?: string
  unloadEtime?: string
  /** Business hours. */
  loadStartTime?: string
  loadEndTime?: string
  unLoadStartTime?: string
  unLoadEndTime?: string
  settUnit?: string
  settWeightType?: string
  goodsTransportType?: string
  transportInfo?: { vehicleTypeLength?: string }
  /** In metres. */
  transportMileage?: number
  inctaxTotalPrice?: number
  exctaxTotalPrice?: number
  freightPaymentMethod?: string
  entrustAmount?: number
  /** 30: paid, by `paymentMethod`. */
  entrustPaymentStatus?: number
  paymentMethod?: string
  firstRoundQuoteEtime?: string
  quoteEtime?: string
  currRoundQuoteCnt?: number
  currRoundQuoteUnconfirmCnt?: number
}

interface GoodsInfo {
  goodsName?: string
  goodsShortName?: string
  goodsType?: string
  goodsTypeCode?: string
  packType?: string
  packTypeName?: string
  tempCtrlRangeType?: string
  tempCtrlRangeDscr?: string
  vehicleTypeLength?: string
  transportInfo?: { vehicleTypeLength?: string }
  pricingUnit?: string
  pricingTotalQuantity?: number
  remainQuantity?: number
  goodsTotalWeight?: number
  goodsTotalVolume?: number
  /** How many kinds of goods. */
  cgoCnt?: number
}
