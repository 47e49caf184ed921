/*
 * Builds the address of an order's detail page and names the function ids that go with it for each
 * side. The goods source goes along only for a carrier's order made outside the transport
 * management; an order made inside it is marked with tmsDetail 1 instead.
 */
import type { CarrierOrder } from '@/api/orders/carrier-orders'
import * as ids from '@/configs/function-ids'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { isTmsOrder } from './kinds'
import type { OrderSide } from './status'

/** Either of the two lets the user in. */
export const ORDER_DETAIL_FUNC_IDS = {
  shipment: [ids.SHIPMENT_ORDER_FUNC_ID, ids.SHIPMENT_ORDER_DETAIL_FUNC_ID],
  carrier: [ids.CARRIER_ORDER_FUNC_ID, ids.CARRIER_ORDER_DETAIL_FUNC_ID],
}

export function orderDetailUrl(order: Omit<CarrierOrder, 'orderStatus'>, side: OrderSide) {
  const isTms = isTmsOrder(order)
  return buildUrlWithQuery('/subs/home/carrier-order-detail/index', {
    goodsId: side === 'carrier' && !isTms ? order.goodsId : '',
    orderId: order.orderId,
    orderType: side,
    tmsDetail: isTms ? 1 : '',
    orderFlag: order.orderFlag,
    orderSplit: order.orderSplit,
  })
}
