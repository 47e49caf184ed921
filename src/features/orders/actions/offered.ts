// Which actions an order offers, the most important first. A card and the detail page differ.
import type { PermissionItem } from '@/api/account/permissions'
import { canFindDriverForTransportType, isMultimodalTransport } from '@/features/cargo/transport-types'
import { may, type Right } from '@/store/rights'
import { hasStatus, isFlagged, isMultiCargo, isOpen, isTmsOrder } from '../kinds'
import { OrderRights } from '../rights'
import { OrderStatus, type OrderSide } from '../status'
import { canCreateTmsWaybillFromOrder, resolveOrderTransportType } from '../tms-waybill'
import type { ActedOrder, Scene } from './step'

const TEXTS = {
  cancelOrder: '取消订单',
  completeOrder: '确认完成',
  findCarBoard: '找车看板',
  findCarrier: '找承运商',
  findDriver: '找司机',
  createTmsWaybill: '创建运单',
}
export type OrderActionType = keyof typeof TEXTS

/** Who looks at the order. */
export interface Viewer {
  permissions: PermissionItem[]
  unitNameOf: (pricingUnit?: string) => string | undefined
}

type Condition = (order: ActedOrder, viewer: Viewer) => unknown

const all =
  (...conditions: Condition[]): Condition =>
  (order, viewer) =>
    conditions.every(holds => holds(order, viewer))

const granted =
  (right: Right): Condition =>
  (_order, { permissions }) =>
    may(right, permissions)

const isUntouched: Condition = order => hasStatus(order, OrderStatus.TO_DISPATCH)
const isDispatched: Condition = order => hasStatus(order, OrderStatus.DISPATCHED)
const hasGoodsSource: Condition = order => order.goodsId
const isPlainCargo: Condition = order => !isMultiCargo(order)

const canCancel = all(isUntouched, order => !isFlagged(order))
const canCancelTmsOrder = all(isUntouched, granted(OrderRights.cancelCarrierOrder))
const canSeeBoard = granted(OrderRights.findCarBoard)
const canFindDriver = all(isOpen, order => canFindDriverForTransportType(order.transportType))
const canFindCarrier = all(canFindDriver, order => order.findCarrierStatus)

const canCreateWaybill = all(isPlainCargo, hasGoodsSource, (order, { unitNameOf }) => {
  const { parentGoods, carrierGoodsList } = order
  if (carrierGoodsList?.some(goods => isMultimodalTransport(goods.transportType))) return false
  return canCreateTmsWaybillFromOrder(
    { ...order, transportType: resolveOrderTransportType(order, parentGoods) },
    unitNameOf(order.settUnit || parentGoods?.goodsSource?.settUnit),
  )
})

type Offers = Partial<Record<OrderActionType, Condition>>
/** `tms` is for the orders that the transport management has made. */
type Table = Record<OrderSide, { usual: Offers; tms: Offers }>

const ON_CARD: Table = {
  shipment: {
    usual: { cancelOrder: canCancel, completeOrder: isDispatched },
    tms: {
      cancelOrder: (order, viewer) => canCancel(order, viewer) || canCancelTmsOrder(order, viewer),
      completeOrder: all(isDispatched, hasGoodsSource),
    },
  },
  carrier: {
    usual: {
      findCarBoard: canSeeBoard,
      findCarrier: all(isPlainCargo, hasGoodsSource, canFindCarrier),
      findDriver: all(isPlainCargo, hasGoodsSource, canFindDriver),
      createTmsWaybill: canCreateWaybill,
      cancelOrder: canCancel,
    },
    tms: { cancelOrder: canCancelTmsOrder, findCarBoard: canSeeBoard },
  },
}

const ON_DETAIL: Table = {
  shipment: {
    usual: { findCarrier: canFindCarrier, cancelOrder: canCancel, completeOrder: isDispatched },
    tms: { cancelOrder: canCancelTmsOrder },
  },
  carrier: {
    usual: {
      findCarrier: all(isPlainCargo, canFindCarrier),
      findDriver: all(isPlainCargo, canFindDriver),
      createTmsWaybill: canCreateWaybill,
      cancelOrder: canCancel,
    },
    tms: { findCarBoard: canSeeBoard, cancelOrder: canCancelTmsOrder },
  },
}

export function offeredActions(order: ActedOrder, { side, place }: Scene, viewer: Viewer) {
  const offers = (place === 'card' ? ON_CARD : ON_DETAIL)[side][isTmsOrder(order) ? 'tms' : 'usual']
  return (Object.entries(offers) as [OrderActionType, Condition][])
    .filter(([, holds]) => holds(order, viewer))
    .map(([type]) => ({ type, text: TEXTS[type] }))
}

export type OrderAction = ReturnType<typeof offeredActions>[number]
