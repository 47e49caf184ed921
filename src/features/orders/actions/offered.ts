// Where an order's actions stand, the most important first.
import { offeredAmong } from '@/hooks/command/action'
import { isTmsOrder } from '../kinds'
import type { OrderSide } from '../status'
import type { ActedOrder, OrderViewer, Scene } from './step'
import { ORDER_ACTIONS, type OrderActionType } from './table'

/** `tms` is for the orders that the transport management has made. */
type Layout = Record<OrderSide, Record<'usual' | 'tms', OrderActionType[]>>

/**
 * An action missing from a list isn't offered there, whatever its condition says: an order by
 * dispatch at status '300' can be completed from the shipper's card, but not from the detail.
 */
const LAYOUTS: Record<Scene['place'], Layout> = {
  card: {
    shipment: { usual: ['cancelOrder', 'completeOrder'], tms: ['cancelOrder', 'completeOrder'] },
    carrier: {
      usual: ['findCarBoard', 'findCarrier', 'findDriver', 'createTmsWaybill', 'cancelOrder'],
      tms: ['cancelOrder', 'findCarBoard'],
    },
  },
  detail: {
    shipment: { usual: ['findCarrier', 'cancelOrder', 'completeOrder'], tms: ['cancelOrder'] },
    carrier: {
      usual: ['findCarrier', 'findDriver', 'createTmsWaybill', 'cancelOrder'],
      tms: ['findCarBoard', 'cancelOrder'],
    },
  },
}

/**
 * The place and side pick the layout, the order's kind picks the list in it, and the table's
 * conditions then thin that list out without changing its sequence.
 */
export function offeredActions(order: ActedOrder, viewer: OrderViewer) {
  const layout = LAYOUTS[viewer.place][viewer.side]
  return offeredAmong(ORDER_ACTIONS, layout[isTmsOrder(order) ? 'tms' : 'usual'], order, viewer)
}

export type OfferedAction = ReturnType<typeof offeredActions>[number]
