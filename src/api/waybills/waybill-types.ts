import type { CodeOf } from '@/configs/codes'
import type { WaybillStatus } from '@/configs/trade-codes'

export type WaybillStatusCode = CodeOf<typeof WaybillStatus>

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
  /** The organisations whose waybills the user may see, on the side of the carrier or of the shipper. */
  carrierBelongOrgIdList?: string[]
  shipperBelongOrgIdList?: string[]
  fullProcessFlag?: string
  carrierType?: string
  /** 10: of the transport management, 20: online. */
  tmsFlag?: number
  /** 1 all, 2 to be confirmed, 3 to be loaded, 4 to be unloaded, 5 to be signed for, 6 to be paid. */
  tabFlag?: number
  tabVersion?: '1.0'
  /** 1: those created last come first, 2: the other way round. */
  sortStatus?: number
}

export interface WaybillPlace {
  shortName?: string
  detailAddress?: string
  provinceCode?: string
  provinceName?: string
  cityCode?: string
  cityName?: string
  areaCode?: string
  areaName?: string
  contactsName?: string
  contactsPhone?: string
  sendLocInstName?: string
  businessTimeStart?: string
  businessTimeEnd?: string
}

export interface WaybillDriver {
  driverId?: string
  driverName?: string
  /** To show; the next one is to call. */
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

/** What a waybill is and how far it has come. The transport management tells the same in records of its own. */
export interface WaybillState {
  waybillStatus?: string
  /** 10: match, 20: network freight, 30: transport management. */
  bizType?: number
  /** 10: none, 20: special VAT invoice. */
  invoiceType?: number
  /** 10: of the transport management, 20: online. */
  tmsFlag?: number
  /** 20: several places to load or unload. */
  loadMode?: number
  fullProcessFlag?: number | string
  carrierType?: number | string
  /** How many kinds of goods. */
  cgoCnt?: number
  /** 20: to chosen drivers, any other: public. */
  goodsSourceService?: number | string
  goodsSourceServiceList?: (number | string)[]
  /** 10 unpaid, 20 being paid, 30 paid, 40 failed. */
  freightPaymentStatus?: number | string
  /** 1: the driver's costs are invoiced. */
  clctInvoiceFlag?: number | string
  /** The shipper's contract with their own driver: 0 not signed, 3 signed. */
  carryCntrStatus?: number | string
  /** "10": the freight is being changed. */
  freightModifyStatus?: string
  /** 0 open, 1 reconciled, 2 settled. */
  waybillStmtStatus?: number | string
  downstreamWaybillStmtStatus?: number | string
  stmtNo?: string
  stmt_no?: string
}

/** What a waybill tells of itself in a list and on its page. */
export interface WaybillRow extends WaybillState {
  waybillId: string
  waybillStatus: string
  tmsWaybillBase?: WaybillState
  tmsWaybillSettlement?: WaybillState
  orderId?: string
  orderParentId?: string
  goodsId?: string
  enquiryType?: string
  entrustType?: number
  carrierCompanyId?: string
  shipperCompanyId?: string
  networkMainBodyId?: string
  networkMainBodyName?: string
  networkCompanyName?: string
  waybillSource?: string
  transportType?: string
  goodsName?: string
  goodsType?: string
  goodsNameId?: string
  departureAddress?: WaybillPlace
  destinationAddress?: WaybillPlace
  /** In metres. */
  transportMileage?: number
  /** In kg, once it is weighed. */
  loadWeight?: number
  /** In kg, once it is weighed. */
  unloadWeight?: number
  loadShowTime?: string
  unLoadShowTime?: string
  estArriveDate?: string
  transportInfoDTO?: WaybillDriver
  freightAmount?: number
  freightDiscountAmount?: number
  freightActualAmount?: number
  freightPaymentMethod?: string
  /** 220: reconciled, to be paid. */
  reconStatus?: number
  /** 20: the driver has asked to cancel, 30: the shipper has. */
  cancelProcessStatus?: number | string
  /** 0: not evaluated yet. */
  senderEvalStatus?: number
  /** "30": insured. */
  guaranteeLabel?: string
  /** 10: the shipper may edit it in the transport management. */
  currentShipperTmsFlag?: number | string
}

/** What the company may see of a waybill that others carry for it. */
export interface ViewLimits {
  /** Names of fields, joined with ",". */
  allowViewFields?: string
  /** 1: the vehicle's track. */
  viewTrajectoryFlag?: number
  /** 1: the waybill's steps. Only a detail tells. */
  viewWaybillTrackFlag?: number
}

export interface DownstreamWaybillRow extends WaybillRow, WaybillDriver, ViewLimits {}
