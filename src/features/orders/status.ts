import { codes } from '@/configs/codes'

export const OrderStatus = codes({
  TO_DISPATCH: ['100', '待调度', 'brand'],
  DISPATCHING: ['200', '调度中', 'brand'],
  DISPATCHED: ['300', '已调度', 'success'],
  COMPLETED: ['400', '已完成', 'success'],
  CANCELLED: ['800', '已取消'],
})

/** From which side the company sees an order: it gave it as the shipper, or took it on as the carrier. */
export type OrderSide = 'shipment' | 'carrier'

/** What a card's tag and the detail's header show. */
export const getCarrierOrderStatusView = (status: unknown) => ({
  title: OrderStatus.wordOf(status) || '-',
  tone: OrderStatus.toneOf(status),
})
