import type { OrderSide } from '@/features/orders/status'
import { numberOf } from '@/utils/figures'

type Query = Partial<Record<string, string>>

function sideOf({ orderType, orderId, goodsId }: Query): OrderSide {
  if (orderType === 'carrier' || orderType === 'shipment') return orderType
  return orderId && !goodsId ? 'shipment' : 'carrier'
}

/** Which order the page was opened for. */
export function readWanted(query: Query) {
  const { goodsId = '', orderId = '', orderSplit = '' } = query
  return {
    side: sideOf(query),
    goodsId,
    orderId,
    orderSplit,
    orderFlag: numberOf(query.orderFlag),
    /** It is read from the transport management. */
    isInTms: query.tmsDetail === '1' && orderId !== '',
  }
}

export type Wanted = ReturnType<typeof readWanted>

/** A carrier finds their order by its goods source, a shipper by its number. */
export const namesAnOrder = ({ side, goodsId, orderId, isInTms }: Wanted) =>
  isInTms || (side === 'carrier' ? goodsId : orderId) !== ''
