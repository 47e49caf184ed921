import type { Tone } from '@/configs/codes'
import { asText } from '@/utils/text'

export const OrderStatus = {
  TO_DISPATCH: '100',
  DISPATCHING: '200',
  DISPATCHED: '300',
  COMPLETED: '400',
  CANCELLED: '800',
} as const

/** From which side the company sees an order: it gave it as the shipper, or took it on as the carrier. */
export type OrderSide = 'shipment' | 'carrier'

type Code = number | string | null | undefined

const VIEWS: Partial<Record<string, { title: string; tone: Tone }>> = {
  [OrderStatus.TO_DISPATCH]: { title: '待调度', tone: 'brand' },
  [OrderStatus.DISPATCHING]: { title: '调度中', tone: 'brand' },
  [OrderStatus.DISPATCHED]: { title: '已调度', tone: 'success' },
  [OrderStatus.COMPLETED]: { title: '已完成', tone: 'success' },
  [OrderStatus.CANCELLED]: { title: '已取消', tone: 'quiet' },
}

/** What a card's tag and the detail's header show. */
export const getCarrierOrderStatusView = (status: Code) =>
  VIEWS[asText(status)] ?? { title: '-', tone: 'quiet' as Tone }

export const orderStatusLabel = (status: Code) => getCarrierOrderStatusView(status).title
