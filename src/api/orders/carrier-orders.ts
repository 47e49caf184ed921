import { get, post } from '@/service'
import type { CarrierOrder, CarrierOrderDetail } from './carrier-order-types'
import type { PageQuery } from '@/service/paging'

export type * from './carrier-order-types'

export interface CarrierOrderFilter {
  /** "1": the company is the shipper, "2": the carrier. It names itself in that role. */
  orderType?: '1' | '2'
  shipperCompanyId?: string
  carrierCompanyId?: string
  orgIdList?: string[]
  quoteDealTimeStart?: string
  quoteDealTimeEnd?: string
  orderStatus?: string | null
  orderId?: string
  goodsId?: string
  shipperCompanyName?: string
  customerName?: string
  startSiteShortName?: string
  endSiteShortName?: string
  transportType?: string | null
  fullProcessFlag?: string | null
  /** 1: the carrier carries it themselves, 0: they don't. */
  actuCarryFlag?: number | null
  /** `OrderCreateSource`, for the carrier's side only. */
  createSource?: number | null
  /** "10": the oldest first. */
  sort?: string
  /** The service wants the page here as well. */
  pageNo?: number
  pageSize?: number
}

/** The orders of one side, the newest first. */
export const queryB2BOrders = post<PageQuery<CarrierOrderFilter>, CarrierOrder[]>(
  'shipper',
  '/mt-order/page-query-B2B-order-list',
)

/** The order as its shipper sees it. */
export const getShippedOrderDetail = get<{ orderId: string }, CarrierOrderDetail | null>(
  'shipper',
  '/mt-order/find-B2B-shipped-order-detail',
  { refusalText: '获取订单详情失败' },
)

/** The order as its carrier sees it. */
export const findB2BCarrierOrderDetail = get<
  { goodsId: string; orderId?: string },
  CarrierOrderDetail | null
>('shipper', '/mt-order/find-B2B-carrier-order-detail', { refusalText: '获取订单详情失败' })

/** The order as the transport management keeps it. */
export const findB2BTmsCarrierOrderDetail = post<{ orderId: string }, CarrierOrderDetail | null>(
  'shipper',
  '/mt-order/find-B2B-tms-carrier-order-detail',
  { refusalText: '获取订单详情失败' },
)

/** `operatorType` 20: the shipper cancels, 10: the carrier. */
export const cancelMtOrder = post<{ orderId: string; carryMethod: number; operatorType: 10 | 20 }, unknown>(
  'shipper',
  '/mt-order/cancel-mt-order',
)

export const completeOrder = post<{ orderId: string }, unknown>('shipper', '/mt-order/complete-order')

/** How many waybills the order has, by status. */
export const queryOrderCascadeWaybillStatus = post<
  { orderCascadeCode: string },
  { waybillStatus: string; waybillCount?: number }[]
>('logistics', '/rdk-wbquery/shipper/waybill-query/query-by-order-cascade-group-status', {
  refusalText: '获取运单信息失败',
})

export interface StatementPayment {
  payAmount?: number
  /** 20 frozen, 30 paid, 40 failed, 90 cancelled. */
  payStatus: number
}

export const pageQueryStatementPayRecords = post<
  PageQuery<{ stmtNo: string }>,
  | {
      stmtAmount?: number
      remark?: string
      total?: number
      list?: StatementPayment[]
      records?: StatementPayment[]
    }
  | StatementPayment[]
>('shipper', '/order-stmt-pay-record-query/page-query')
