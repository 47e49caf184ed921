export interface WaybillFilter {
  waybillId?: string
  goodsId?: string
  orderCascadeCode?: string
  waybillAlias?: string
  alias?: string
  departureShortName?: string
  destinationShortName?: string
  acceptTimeStart?: string
  acceptTimeEnd?: string
  createTimeStart?: string
  createTimeEnd?: string
  driverName?: string
  driverMobile?: string
  plateNo?: string
  goodsName?: string
  waybillStatusList?: string[]
  invoiceTypeList?: string[]
  freightPaymentStatusList?: string[]
  guaranteeServiceTypeList?: string[]
  previewStatusList?: string[]
  invoiceStatusList?: string[]
  goodsSourceServiceList?: number[]
  handlerIdList?: string[]
  /** The organisations whose waybills the user may see. */
  carrierBelongOrgIdList?: string[]
  fullProcessFlag?: string
  carrierType?: string
  /** 10: of the transport management, 20: online. */
  tmsFlag?: number
  /** 1 all, 2 to be confirmed, 3 to be loaded, 4 to be unloaded, 5 to be signed for, 6 to be paid. */
  tabFlag?: number
  tabVersion?: '1.0'
  sortStatus?: number
}

export interface WaybillPlace {
  shortName?: string
  detailAddress?: string
  provinceName?: string
  cityName?: string
  areaName?: string
  contactsName?: string
  contactsPhone?: string
}

export interface WaybillDriver {
  driverId?: string
  driverName?: string
  driverMobile?: string
  rawDriverMobile?: string
  /** 10: of the platform, 20: the company's own. */
  driverType?: number
  plateNo?: string
  plateColor?: string
  /** In mm. */
  vehicleLength?: number
  vehicleType?: string
}

/** What a waybill tells of itself in a list and on its page. */
export interface WaybillRow {
  waybillId: string
  waybillStatus: string
  goodsId?: string
  /** 10: match, 20: network freight, 30: transport management. */
  bizType?: number
  /** 10: none, 20: special VAT invoice. */
  invoiceType?: number
  tmsFlag?: number
  enquiryType?: string
  entrustType?: number
  fullProcessFlag?: number
  carrierType?: string
  carrierCompanyId?: string
  waybillSource?: string
  goodsSourceService?: number
  departureAddress?: WaybillPlace
  destinationAddress?: WaybillPlace
  loadShowTime?: string
  unLoadShowTime?: string
  estArriveDate?: string
  transportInfoDTO?: WaybillDriver
  freightAmount?: number
  freightDiscountAmount?: number
  freightActualAmount?: number
  /** 30: paid. */
  freightPaymentStatus?: number
  /** 220: reconciled, to be paid. */
  reconStatus?: number
  waybillStmtStatus?: string
  /** 0: not evaluated yet. */
  senderEvalStatus?: number
  guaranteeLabel?: string
}

interface WaybillGoods {
  goodsName?: string
  packType?: string
  imageList?: string[]
  goodsTotalWeight?: number
  goodsTotalVolume?: number
  quantity?: number
}

export interface WaybillDetail extends WaybillRow {
  /** 20: several places to load or unload. */
  loadMode?: number
  /** How many kinds of goods. */
  cgoCnt?: number
  /** 20: the freight is hidden from the driver. */
  visType?: number
  lineId?: string
  /** In metres, like the next. */
  lineMileage?: number
  transportMileage?: number
  acceptTime?: string
  loadTime?: string
  unloadTime?: string
  customerName?: string
  alias?: string
  waybillAlias?: string
  orderAlias?: string
  remark?: string
  handlerName?: string
  carrierBelongOrgName?: string
  networkMainBodyName?: string
  cancelProcessStatus?: string
  freightPaymentMethod?: string
  freightModifyStatus?: string
  unitPrice?: number
  inctaxFreightAmount?: number
  taxRate?: number
  grossProfit?: number
  freezeAmount?: number
  couponName?: string
  /** A pricing unit. */
  pricingMethod?: string
  dispatchQuantity?: number
  zeroRoundingMethod?: string
  settWeightType?: string
  /** What may get lost: `deductibleType` 0 nothing, 1 per mille, any other kg per vehicle. */
  deductibleRule?: { deductibleType?: number; deductibleValue?: number; goodsLostValue?: number }
  fixDetInfo?: {
    fixDetType?: number
    fixDetAmt?: string
    fixDetRatio?: string
    fixDetReasonType?: string
    fixDetReasonRemark?: string
  }
  goodsInfoDTO?: WaybillGoods
  driverInfoDTO?: WaybillDriver
  vehicleInfoDTO?: WaybillDriver & { waybillAlias?: string }
  accountInfoDTO?: { unitPrice?: number; pricingMethod?: string }
  otherInfoDTO?: { remark?: string }
}
