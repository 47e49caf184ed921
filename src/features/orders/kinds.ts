// What kind of order one is, and where it stands.
import type { CarrierOrder } from '@/api/orders/carrier-orders'
import { isTmsDispatchOrder } from '@/api/orders/order-kinds'
import { Switch } from '@/configs/trade-codes'
import { isSameCode } from '@/utils/text'
import { OrderStatus } from './status'

export const hasStatus = (order: CarrierOrder, status: string) => isSameCode(order.orderStatus, status)

/** Some of its goods may still be passed on. */
export const isOpen = (order: CarrierOrder) =>
  hasStatus(order, OrderStatus.TO_DISPATCH) || hasStatus(order, OrderStatus.DISPATCHING)

/** Made in the transport management, by hand or by dispatch. */
export const isTmsOrder = (order: Pick<CarrierOrder, 'createSource' | 'dsptCreateFlag' | 'goodsId'>) =>
  isTmsDispatchOrder(order.createSource, order.dsptCreateFlag, order.goodsId)

/** Such an order isn't identified by its goods source alone, and can't be cancelled in the app. */
export const isFlagged = (order: Pick<CarrierOrder, 'orderFlag'>) => isSameCode(order.orderFlag, Switch.ON)

/** Several goods, or stops on the way: a carrier can't pass such an order on from the app. */
export const isMultiCargo = ({ orderCgoDetlList, orderMulloadAddrNodeList }: CarrierOrder) =>
  (orderCgoDetlList?.length ?? 0) > 1 || (orderMulloadAddrNodeList?.length ?? 0) > 2
