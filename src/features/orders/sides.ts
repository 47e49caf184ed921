import { anyOf } from '@/store/rights'
import { OrderRights } from './rights'
import type { OrderSide } from './status'

const { shipmentOrders, carrierOrders } = OrderRights

/** What the two lists differ in. Whoever may see a list may open and cancel its orders, too. */
export const ORDER_SIDES = {
  shipment: {
    label: '发货订单',
    list: shipmentOrders,
    detail: anyOf(shipmentOrders, OrderRights.shipmentDetail),
    cancel: anyOf(shipmentOrders, OrderRights.cancelShipmentOrder),
    orderType: '1',
    operatorType: 20,
    companyKey: 'shipperCompanyId',
  },
  carrier: {
    label: '承运订单',
    list: carrierOrders,
    detail: anyOf(carrierOrders, OrderRights.carrierDetail),
    cancel: anyOf(carrierOrders, OrderRights.cancelCarrierOrder),
    orderType: '2',
    operatorType: 10,
    companyKey: 'carrierCompanyId',
  },
} as const satisfies Record<OrderSide, object>
