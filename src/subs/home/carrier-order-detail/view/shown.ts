import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import type { CarrierOrderDetail } from '@/api/orders/carrier-orders'
import { isTmsManualOrder } from '@/api/orders/order-kinds'
import { FullProcessFlag } from '@/configs/trade-codes'
import { pricingUnitName } from '@/features/goods/labels'
import { asText, isSameCode } from '@/utils/text'
import type { Wanted } from '../wanted'
import type { Words } from './useWords'

/** All that the sections are drawn from. `parent` is the goods source of the order, as far as it is known. */
export function shownOf(wanted: Wanted, order: CarrierOrderDetail, parent: GoodsSourceDetail, words: Words) {
  return {
    order,
    // An order of the transport management may have no goods source. Its own record then serves as one.
    parent: wanted.isInTms && !parent.goodsSource ? asParent(order) : parent,
    isCarrier: wanted.side === 'carrier',
    isManual: isTmsManualOrder(order.createSource),
    goodsId: wanted.isInTms ? wanted.goodsId : asText(order.goodsId),
    /** The pricing unit's name. */
    unit: pricingUnitName(parent.goodsSource?.settUnit || order.pricingUnit || order.settUnit),
    words,
  }
}

const asParent = (order: CarrierOrderDetail): GoodsSourceDetail => ({
  goodsSource: { invoiceType: order.invoiceType, fullProcessFlag: FullProcessFlag.NO },
})

export type Shown = ReturnType<typeof shownOf>

const TOUR = 2
export const hasSeveralStops = ({ loadType }: CarrierOrderDetail) => isSameCode(loadType, TOUR)
