import { get, post } from '@/service'
import type { PageQuery } from './paging'

/** An order that a carrier has taken, in a list. */
export interface CarrierOrder {
  orderId: string
  goodsId?: string
  /** "100" to be dispatched, "200" being dispatched, "300" dispatched, "400" done, "800" cancelled. */
  orderStatus: string
  orderFlag?: number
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
  orderCgoDetlList?: object[]
  orderMulloadAddrNodeList?: object[]
  loadType?: number
  entrustType?: number
  enquiryType?: number
  enquiryRange?: number
  fullProcessFlag?: number
  unitPrice?: number
  startSiteShortName?: string
  endSiteShortName?: string
  goodsName?: string
  goodsType?: string
  goodsCatelogCode?: string
  packType?: string
  tempCtrlRangeType?: string
  tempCtrlRangeDscr?: string
  vehicleTypeLength?: string
  goodsTotalWeight?: number
  goodsTotalVolume?: number
  createTime?: number | string
  quoteDealTime?: number | string
  carrierCompanyName?: string
  shipperCompanyName?: string
  shipperCompanyId?: string
  tmplType?: string
}

export interface CarrierOrderDetail extends CarrierOrder {
  customerId?: string
  customerName?: string
  alias?: string
  sendAddrProvinceName?: string
  sendAddrCityName?: string
  sendAddrAreaName?: string
  sendAddrDetail?: string
  sendLnt?: string
  sendLat?: string
  sendLinker?: string
  sendPhoneNumber?: string
  receiveAddrProvinceName?: string
  receiveAddrCityName?: string
  receiveAddrAreaName?: string
  receiveAddrDetail?: string
  receiveLnt?: string
  receiveLat?: string
  receiveLinker?: string
  receivePhoneNumber?: string
  /** In metres. */
  transportMileage?: number
  lineId?: string
  lineShortName?: string
  lineMileage?: number
  pricingUnit?: string
  loadStime?: string
  loadEtime?: string
  unloadStime?: string
  unloadEtime?: string
}

/** Lists ask through `pageQueryB2BOrders`, which also tells the organisations. */
export const queryB2BOrders = post<PageQuery, CarrierOrder[]>(
  'shipper',
  '/mt-order/page-query-B2B-order-list',
)

/** The order as its shipper sees it. */
export const findB2BShippedOrderDetail = get<{ orderId: string }, CarrierOrderDetail | null>(
  'shipper',
  '/mt-order/find-B2B-shipped-order-detail',
)

/** The order as its carrier sees it. */
export const findB2BCarrierOrderDetail = get<
  { goodsId: string; orderId?: string },
  CarrierOrderDetail | null
>('shipper', '/mt-order/find-B2B-carrier-order-detail')

/** The order as the transport management keeps it. */
export const findB2BTmsCarrierOrderDetail = post<{ orderId: string }, CarrierOrderDetail | null>(
  'shipper',
  '/mt-order/find-B2B-tms-carrier-order-detail',
)

/** `operatorType` 20: the shipper cancels, 10: the carrier. */
export const cancelMtOrder = post<{ orderId: string; carryMethod: number; operatorType: 10 | 20 }, unknown>(
  'shipper',
  '/mt-order/cancel-mt-order',
)

export const completeOrder = post<{ orderId: string }, unknown>('shipper', '/mt-order/complete-order')

/** The order's waybills, for the one to evaluate. */
export const pageQueryWaybillsByOrderCascade = post<
  PageQuery<{ orderCascadeCode: string }>,
  { waybillId: string }[]
>('shipper', '/waybill/page-query-by-order-cascade')

/** How many waybills the order has, by status. */
export const queryOrderCascadeWaybillStatus = post<
  { orderCascadeCode: string },
  { waybillStatus: string; waybillCount?: number }[]
>('logistics', '/rdk-wbquery/shipper/waybill-query/query-by-order-cascade-group-status')

interface StatementPayment {
  payAmount: number
  /** 20 frozen, 30 paid, 40 failed, 90 cancelled. */
  payStatus: number
}

export const pageQueryStatementPayRecords = post<
  PageQuery<{ stmtNo: string }>,
  {
    stmtAmount?: number
    remark?: string
    list?: StatementPayment[]
    records?: StatementPayment[]
  }
>('shipper', '/order-stmt-pay-record-query/page-query')
