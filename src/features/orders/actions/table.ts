// What can be done with an order, wherever it shows. `offered.ts` says when.
import { cancelMtOrder, completeOrder } from '@/api/orders/carrier-orders'
import { isTmsManualOrder } from '@/api/orders/order-kinds'
import { whileLoading } from '@/async/while-loading'
import * as ids from '@/configs/function-ids'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useGlobalToastStore } from '@/store/global-toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { trackEvent } from '@/utils/track'
import { ORDER_DETAIL_FUNC_IDS, orderDetailUrl } from '../detail-page'
import { isTmsOrder } from '../kinds'
import { ORDER_SIDES } from '../sides'
import { buildTmsWaybillCreateUrl } from '../tms-waybill'
import type { OrderActionType } from './offered'
import { passOn } from './pass-on'
import type { Step } from './step'

const CANCEL_FUNC_IDS = {
  shipment: ids.SHIPMENT_ORDER_CANCEL_FUNC_ID,
  carrier: ids.CARRIER_ORDER_CANCEL_FUNC_ID,
}
const PAGE_LABELS = { card: '舟衡货主_订单页', detail: '舟衡货主_承运订单详情' }

async function send(
  { changed }: Step,
  request: Promise<{ succeed: boolean; message?: string }>,
  news: string,
) {
  const { succeed, message } = await whileLoading('处理中...', request)
  if (succeed) await changed(news)
  else useGlobalToastStore().error(message || '操作失败，请重试')
}

/** The carrier's list cancels an order that was made by dispatch like any other. */
const cancelsInTms = ({ order, side, place }: Step) =>
  side === 'carrier' && place === 'card' ? isTmsManualOrder(order.createSource) : isTmsOrder(order)

async function cancel(step: Step) {
  const isSure = await useGlobalMessageStore().isConfirmed({
    title: '提醒',
    msg: cancelsInTms(step)
      ? '取消订单后，订单状态变为已取消，不可再进行调度'
      : '是否取消订单，取消后将与货主解除合同关系',
    confirmButtonText: '确定',
    cancelButtonText: '再想想',
  })
  if (!isSure) return
  const { orderId, carryMethod } = step.order
  const operatorType = step.side === 'shipment' ? 20 : 10
  await send(step, cancelMtOrder({ orderId, carryMethod: carryMethod ?? 0, operatorType }), '取消订单成功')
}

async function complete(step: Step) {
  const isSure = await useGlobalMessageStore().isConfirmed({
    title: '提示',
    msg: '是否确认完成订单？',
    confirmButtonText: '确认',
    cancelButtonText: '取消',
  })
  if (isSure) await send(step, completeOrder({ orderId: step.order.orderId }), '确认完成订单成功')
}

interface OrderCommand {
  /** Whether the company's road transport permit is looked at first, where a page has that gate. */
  needsPermit?: (step: Step) => boolean
  /** The user's company must allow him one of these functions. */
  funcIds: (step: Step) => string[]
  run: (step: Step) => unknown
}

const finding = (type: 'findCarrier' | 'findDriver'): OrderCommand => ({
  needsPermit: () => true,
  funcIds: ({ side }) => [ORDER_SIDES[side].funcId, ids.ORDER_DISPATCH_FUNC_ID],
  run: step => passOn(type, step),
})

export const ORDER_ACTIONS: Record<OrderActionType | 'openDetail', OrderCommand> = {
  openDetail: {
    needsPermit: ({ order }) => !isTmsOrder(order),
    funcIds: ({ side }) => ORDER_DETAIL_FUNC_IDS[side],
    run: ({ order, side }) => navigateTo(orderDetailUrl(order, side)),
  },
  cancelOrder: {
    needsPermit: step => !cancelsInTms(step),
    funcIds: step =>
      cancelsInTms(step)
        ? [CANCEL_FUNC_IDS.carrier]
        : [ORDER_SIDES[step.side].funcId, CANCEL_FUNC_IDS[step.side]],
    run: cancel,
  },
  completeOrder: { funcIds: () => [ORDER_SIDES.shipment.funcId, ids.ORDER_COMPLETE_FUNC_ID], run: complete },
  findCarrier: finding('findCarrier'),
  findDriver: finding('findDriver'),
  findCarBoard: {
    funcIds: () => [ids.FIND_CAR_BOARD_FUNC_ID],
    run: ({ order }) =>
      navigateTo(buildUrlWithQuery('/subs/home/tms-find-car-board/index', { orderParentId: order.orderId })),
  },
  createTmsWaybill: {
    funcIds: () => [ORDER_SIDES.carrier.funcId],
    run({ order, place }) {
      trackEvent('cargo_create_waybill_click', { page_label: PAGE_LABELS[place] })
      return navigateTo(buildTmsWaybillCreateUrl(order))
    },
  },
}
