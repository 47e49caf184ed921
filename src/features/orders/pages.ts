/*
 * Declares the order pages with the query each one takes, and opens the detail page from an order.
 * The query types keep callers to the parameters listed here.
 */
import type { CarrierOrder } from '@/api/orders/carrier-orders'
import { pageLink } from '@/hooks/page-link'
import { isTmsOrder } from './kinds'
import type { OrderSide } from './status'

interface OrderDetailQuery extends Pick<CarrierOrder, 'orderFlag' | 'orderSplit'> {
  orderId?: string
  orderType: OrderSide
  /** The goods source that a carrier has won the order with. */
  goodsId?: string
  tmsDetail?: 1
}

export const orderDetailPage = pageLink<OrderDetailQuery>('/subs/home/carrier-order-detail/index')
export const findCarBoardPage = pageLink<{ orderParentId: string }>('/subs/home/tms-find-car-board/index')

interface TmsWaybillQuery extends Pick<CarrierOrder, 'goodsId' | 'orderFlag'> {
  fromCarrierOrder?: 1
  orderId?: string
  /** The waybill to edit. */
  waybillId?: string
  resendFromWaybillId?: string
  /** Shows the layout for many stops without its right. */
  multiLoad?: 1
}

export const tmsWaybillPage = pageLink<TmsWaybillQuery>('/subs/waybill/tms-create-waybill/step1/index')

/**
 * The status isn't needed, so an order can be opened before it is known. A carrier's order from
 * outside the transport management passes its goodsId; one from inside passes tmsDetail 1 and no
 * goodsId, and on the shipper's side goodsId is left out in either case.
 */
export function openOrderDetail(order: Omit<CarrierOrder, 'orderStatus'>, side: OrderSide) {
  const isTms = isTmsOrder(order)
  return orderDetailPage.open({
    goodsId: side === 'carrier' && !isTms ? order.goodsId : undefined,
    orderId: order.orderId,
    orderType: side,
    tmsDetail: isTms ? 1 : undefined,
    orderFlag: order.orderFlag,
    orderSplit: order.orderSplit,
  })
}
