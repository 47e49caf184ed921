import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import type { CarrierOrderDetail } from '@/api/orders/carrier-orders'
import type { Viewer } from '@/hooks/command/action'
import type { Step } from '@/hooks/command/step'
import type { OrderSide } from '../status'

/** A row of a list, or the detail's record with the ids of its page and what was loaded beside it. */
export interface ActedOrder extends CarrierOrderDetail {
  /** The goods source that the order came from. */
  parentGoods?: GoodsSourceDetail
  /** The goods sources that it has been passed on with. */
  carrierGoodsList?: { transportType?: string }[]
}

/** Where an order shows. */
export interface Scene {
  side: OrderSide
  place: 'card' | 'detail'
}

/** Who looks at an order, and where. */
export interface OrderViewer extends Viewer, Scene {
  unitNameOf: (pricingUnit?: string) => string | undefined
}

/** What an action works with. */
export interface OrderStep extends Step, Scene {
  order: ActedOrder
}
