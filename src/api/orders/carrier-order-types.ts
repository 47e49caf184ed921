import type { Route } from '@/api/places/route-types'

/** An order that a carrier has taken, in a list. */
export interface CarrierOrder {
  orderId: string
  /** Missing for orders of the transport management. */
  goodsId?: string
  /** "100" to be dispatched, "200" being dispatched, "300" dispatched, "400" done, "800" cancelled. */
  orderStatus: string
  orderFlag?: number | string
  orderSplit?: string
  /** `OrderCreateSource` */
  createSource?: number
  /** 1: created by dispatch. */
  dsptCreateFlag?: number
  carryMethod?: number
  /** A pricing unit. */
  settUnit?: string
  remainQuantity?: number
  pricingTotalQuantity?: number
  totalQuantity?: number
  clinchQuantity?: number
  transportType?: string
  findCarrierStatus?: boolean
  orderCgoDetlList?: OrderGoodsLine[]
  /** From the first place to the last. */
  orderMulloadAddrNodeList?: OrderStop[]
  /** 2: several places to load or unload. */
  loadType?: number
  entrustType?: number
  enquiryType?: number | string
  /** 10: open to all, any other: to chosen carriers. */
  enquiryRange?: number
  fullProcessFlag?: number | string
  unitPrice?: number | string
  startSiteShortName?: string
  endSiteShortName?: string
  goodsName?: string
  goodsType?: string
  goodsCatelogCode?: string
  packType?: string
  tempCtrlRangeType?: string
  tempCtrlRangeDscr?: string
  vehicleTypeLength?: string
  goodsTotalWeight?: number | string
  goodsTotalVolume?: number | string
  /** In seconds or ms, or as a text. */
  createTime?: number | string
  quoteDealTime?: number | string
  carrierCompanyName?: string
  shipperCompanyName?: string
  shipperCompanyId?: string
  tmplType?: string
}

interface OrderGoodsLine {
  id?: string
  cgoName?: string
  /** In tonnes. */
  cgoWt?: number
  cgoVol?: number
  cgoCnt?: number
}

interface OrderStop {
  id?: string
  /** "1": to load, any other: to unload. */
  nodeType?: string
  sendUnloadProvName?: string
  sendUnloadCityName?: string
  sendUnloadDistName?: string
  detlAddr?: string
  conerName?: string
  conerPhone?: string
}

export interface CarrierOrderDetail extends CarrierOrder, Route {
  /** Names the order's waybills. */
  orderCascadeCode?: string
  /** The statement that the order is paid with. */
  stmtNo?: string
  customerId?: string
  customerName?: string
  alias?: string
  driverName?: string
  handlerName?: string
  carrierOrgName?: string
  billTime?: string
  goodsSourceRemark?: string
  mvqeGoodsAttachmentList?: { attachmentUrl?: string }[]
  transportInfo?: { transportType?: string; vehicleTypeLength?: string }
  /** In metres. */
  transportMileage?: number
  lineId?: string
  lineShortName?: string
  lineMileage?: number
  /** The line of an order of the transport management. */
  lineUsualAddrAbbr?: string
  lineMil?: number
  pricingUnit?: string
  invoiceType?: number
  settMethod?: string
  inctaxUnitPrice?: number
  estTotalFreightFeeWithoutTax?: number
  estTotalFreightFeeWithTax?: number
  fpFreightDiffRate?: number | string
  loadStime?: string
  loadEtime?: string
  unloadStime?: string
  unloadEtime?: string
}
