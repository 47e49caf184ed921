// What can be done with an order, wherever it shows. `offered.ts` says where it stands.
import { cancelMtOrder, completeOrder } from '@/api/orders/carrier-orders'
import { isTmsManualOrder } from '@/api/orders/order-kinds'
import { canFindDriverForTransportType, isMultimodalTransport } from '@/features/cargo/transport-types'
import type { Action } from '@/hooks/command/action'
import { navigateTo } from '@/kit/pages'
import { anyOf, may } from '@/store/rights'
import { trackEvent } from '@/utils/track'
import { hasStatus, isFlagged, isMultiCargo, isOpen, isTmsOrder } from '../kinds'
import { findCarBoardPage, openOrderDetail } from '../pages'
import { OrderRights } from '../rights'
import { ORDER_SIDES } from '../sides'
import { OrderStatus } from '../status'
import {
  buildTmsWaybillCreateUrl,
  canCreateTmsWaybillFromOrder,
  resolveOrderTransportType,
} from '../tms-waybill'
import { passOn } from './pass-on'
import type { ActedOrder, OrderStep, OrderViewer } from './step'

const PAGE_LABELS = { card: '舟衡货主_订单页', detail: '舟衡货主_承运订单详情' }
const BUSY = { busy: '处理中...' }

/** On the carrier's list, orders made by dispatch are cancelled like ordinary ones. */
const cancelsInTms = ({ order, side, place }: OrderStep) =>
  side === 'carrier' && place === 'card' ? isTmsManualOrder(order.createSource) : isTmsOrder(order)

/**
 * The answer to the dialog isn't read, so the request is held back only if `confirm` doesn't
 * resolve when the user declines.
 */
async function cancel(step: OrderStep) {
  await step.confirm({
    title: '提醒',
    msg: cancelsInTms(step)
      ? '取消订单后，订单状态变为已取消，不可再进行调度'
      : '是否取消订单，取消后将与货主解除合同关系',
    confirmButtonText: '确定',
    cancelButtonText: '再想想',
  })
  const { orderId, carryMethod } = step.order
  const { operatorType } = ORDER_SIDES[step.side]
  // A missing `carryMethod` is sent as 0, and the side decides which operator the platform is
  // told.
  await step.send(() => cancelMtOrder({ orderId, carryMethod: carryMethod ?? 0, operatorType }), BUSY)
  await step.done('取消订单成功')
}

/**
 * Takes the step's methods out of their object, so they must not depend on `this`.
 */
async function complete({ order, confirm, send, done }: OrderStep) {
  await confirm({
    title: '提示',
    msg: '是否确认完成订单？',
    confirmButtonText: '确认',
    cancelButtonText: '取消',
  })
  await send(() => completeOrder({ orderId: order.orderId }), BUSY)
  await done('确认完成订单成功')
}

/**
 * Only truthiness counts, as some conditions return a goods id or a status itself.
 */
type Condition = (order: ActedOrder, viewer: OrderViewer) => unknown

/**
 * Serves both as the right that the action needs and as the one that `canCancel` tests, so the two
 * can't drift apart.
 */
const rightToCancel = (order: ActedOrder, { side }: OrderViewer) =>
  isTmsOrder(order) ? OrderRights.cancelCarrierOrder : ORDER_SIDES[side].cancel

/** Cancelling an order of the transport management takes a right, except on the shipper's list. */
const canCancel: Condition = (order, viewer) => {
  if (!hasStatus(order, OrderStatus.TO_DISPATCH)) return false
  const isTms = isTmsOrder(order)
  const isForAll = !isTms || (viewer.side === 'shipment' && viewer.place === 'card')
  // A flagged ordinary order can't be cancelled at all, and a flagged `tms` order only with the
  // right. Unflagged, an ordinary order passes without a look at the right, and so does a `tms`
  // one on the shipper's card.
  return (isForAll && !isFlagged(order)) || (isTms && may(rightToCancel(order, viewer), viewer.permissions))
}

/** The detail opens the form also for an order that tells no goods source. */
const canBePassedOn: Condition = (order, { side, place }) =>
  isOpen(order) &&
  canFindDriverForTransportType(order.transportType) &&
  (side === 'shipment' || !isMultiCargo(order)) &&
  (place === 'detail' || order.goodsId)

const canCreateWaybill: Condition = (order, { unitNameOf }) => {
  const { parentGoods, carrierGoodsList } = order
  // A waybill is made of one kind of goods from a known goods source, so these orders drop out
  // before the transport type and unit are looked at.
  if (isMultiCargo(order) || !order.goodsId) return false
  if (carrierGoodsList?.some(goods => isMultimodalTransport(goods.transportType))) return false
  // The copy carries the resolved transport type, which may come from the goods source, and leaves
  // the order itself unchanged. `||` makes an empty unit fall back too.
  return canCreateTmsWaybillFromOrder(
    { ...order, transportType: resolveOrderTransportType(order, parentGoods) },
    unitNameOf(order.settUnit || parentGoods?.goodsSource?.settUnit),
  )
}

export interface OrderAction extends Action<ActedOrder, OrderViewer, OrderStep> {
  /** Whether the company's road transport permit is looked at first, where a page has that gate. */
  needsPermit?: (step: OrderStep) => boolean
}

/**
 * Holds what finding a carrier and finding a driver share; `type` reaches the publish form as its
 * scene. Each action adds its own text and condition.
 */
const finding = (type: 'findCarrier' | 'findDriver') =>
  ({
    needsPermit: () => true,
    needs: (_order, { side }) => anyOf(ORDER_SIDES[side].list, OrderRights.dispatch),
    run: step => passOn(type, step),
  }) satisfies Partial<OrderAction>

export const ORDER_ACTIONS = {
  cancelOrder: {
    text: '取消订单',
    when: canCancel,
    // Uses the same test as the dialog's words. An order by dispatch on the carrier's card
    // therefore asks for the permit, though it takes the `tms` layout.
    needsPermit: step => !cancelsInTms(step),
    needs: rightToCancel,
    run: cancel,
  },
  completeOrder: {
    text: '确认完成',
    // An order of the transport management can be completed only if it names a goods source.
    when: order => hasStatus(order, OrderStatus.DISPATCHED) && (!isTmsOrder(order) || order.goodsId),
    needs: anyOf(OrderRights.shipmentOrders, OrderRights.complete),
    run: complete,
  },
  findCarrier: {
    text: '找承运商',
    // Stricter than finding a driver: with `findCarrierStatus` false, an order can still offer 找司机
    // but not 找承运商.
    when: (order, viewer) => canBePassedOn(order, viewer) && order.findCarrierStatus,
    ...finding('findCarrier'),
  },
  findDriver: { text: '找司机', when: canBePassedOn, ...finding('findDriver') },
  findCarBoard: {
    text: '找车看板',
    needs: OrderRights.findCarBoard,
    isHiddenWithout: true,
    run: ({ order }) => findCarBoardPage.open({ orderParentId: order.orderId }),
  },
  createTmsWaybill: {
    text: '创建运单',
    when: canCreateWaybill,
    needs: OrderRights.carrierOrders,
    run({ order, place }) {
      trackEvent('cargo_create_waybill_click', { page_label: PAGE_LABELS[place] })
      return navigateTo(buildTmsWaybillCreateUrl(order))
    },
  },
} satisfies Record<string, OrderAction>

/**
 * `satisfies` above checks the entries and keeps their literal keys, so a layout that names an
 * action not in the table fails to compile.
 */
export type OrderActionType = keyof typeof ORDER_ACTIONS

/** A tap on the card itself. */
export const OPEN_DETAIL: Omit<OrderAction, 'text'> = {
  // Unlike cancelling, this goes by `isTmsOrder` alone, whatever the side or place.
  needsPermit: ({ order }) => !isTmsOrder(order),
  needs: (_order, { side }) => ORDER_SIDES[side].detail,
  run: ({ order, side }) => openOrderDetail(order, side),
}
