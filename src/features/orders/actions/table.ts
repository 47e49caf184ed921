// What can be done with an order, wherever it shows. `offered.ts` says when.
import { cancelMtOrder, completeOrder } from '@/api/orders/carrier-orders'
import { isTmsManualOrder } from '@/api/orders/order-kinds'
import type { Command } from '@/hooks/command/step'
import { navigateTo } from '@/kit/pages'
import { anyOf } from '@/store/rights'
import { trackEvent } from '@/utils/track'
import { isTmsOrder } from '../kinds'
import { findCarBoardPage, openOrderDetail } from '../pages'
import { OrderRights } from '../rights'
import { ORDER_SIDES } from '../sides'
import { buildTmsWaybillCreateUrl } from '../tms-waybill'
import type { OrderActionType } from './offered'
import { passOn } from './pass-on'
import type { OrderStep } from './step'

const PAGE_LABELS = { card: '舟衡货主_订单页', detail: '舟衡货主_承运订单详情' }
const BUSY = { busy: '处理中...' }

/** The carrier's list cancels an order that was made by dispatch like any other. */
const cancelsInTms = ({ order, side, place }: OrderStep) =>
  side === 'carrier' && place === 'card' ? isTmsManualOrder(order.createSource) : isTmsOrder(order)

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
  await step.send(() => cancelMtOrder({ orderId, carryMethod: carryMethod ?? 0, operatorType }), BUSY)
  await step.done('取消订单成功')
}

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

interface OrderAction extends Command<OrderStep> {
  /** Whether the company's road transport permit is looked at first, where a page has that gate. */
  needsPermit?: (step: OrderStep) => boolean
}

const finding = (type: 'findCarrier' | 'findDriver'): OrderAction => ({
  needsPermit: () => true,
  needs: ({ side }) => anyOf(ORDER_SIDES[side].list, OrderRights.dispatch),
  run: step => passOn(type, step),
})

export const ORDER_ACTIONS: Record<OrderActionType | 'openDetail', OrderAction> = {
  openDetail: {
    needsPermit: ({ order }) => !isTmsOrder(order),
    needs: ({ side }) => ORDER_SIDES[side].detail,
    run: ({ order, side }) => openOrderDetail(order, side),
  },
  cancelOrder: {
    needsPermit: step => !cancelsInTms(step),
    needs: step => (cancelsInTms(step) ? OrderRights.cancelCarrierOrder : ORDER_SIDES[step.side].cancel),
    run: cancel,
  },
  completeOrder: { needs: anyOf(OrderRights.shipmentOrders, OrderRights.complete), run: complete },
  findCarrier: finding('findCarrier'),
  findDriver: finding('findDriver'),
  findCarBoard: {
    needs: OrderRights.findCarBoard,
    run: ({ order }) => findCarBoardPage.open({ orderParentId: order.orderId }),
  },
  createTmsWaybill: {
    needs: OrderRights.carrierOrders,
    run({ order, place }) {
      trackEvent('cargo_create_waybill_click', { page_label: PAGE_LABELS[place] })
      return navigateTo(buildTmsWaybillCreateUrl(order))
    },
  },
}
