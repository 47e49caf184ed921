import { CARRIER_ORDER_FUNC_ID, SHIPMENT_ORDER_FUNC_ID } from '@/configs/function-ids'
import type { OrderSide } from './status'

/** What the two lists differ in. `funcId` lets a user see the list, and says of which organisations. */
export const ORDER_SIDES = {
  shipment: {
    label: '发货订单',
    funcId: SHIPMENT_ORDER_FUNC_ID,
    orderType: '1',
    companyKey: 'shipperCompanyId',
  },
  carrier: {
    label: '承运订单',
    funcId: CARRIER_ORDER_FUNC_ID,
    orderType: '2',
    companyKey: 'carrierCompanyId',
  },
} as const satisfies Record<OrderSide, object>
