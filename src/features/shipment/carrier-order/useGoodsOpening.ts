import { debounced } from '@/async/debounced'
import { onHide } from '@/kit/pages'
import type { PublishPageContext } from '../context/context'
import type { HandedGoods } from '../goods/entry'

/** In ms: time for the user to see which form has opened. */
const DELAY = 1000

/** Gives a function that soon opens the order's goods, to enter how much, unless the user leaves first. */
export function useGoodsOpening({ form, pages, openPage }: PublishPageContext) {
  function openGoodsInfoForCarrierOrder() {
    const { goodsItemInfo, carrierOrderFindCarrier } = form
    const goods: HandedGoods = { ...goodsItemInfo, fromCarrierOrder: true, carrierOrderFindCarrier }
    void openPage(pages.goods, { goods: JSON.stringify(goods) })
  }

  const openSoon = debounced(openGoodsInfoForCarrierOrder, DELAY)
  onHide(openSoon.cancel)
  return openSoon
}
