import { debounced } from '@/async/debounced'
import { onHide } from '@/kit/pages'
import type { PublishPageContext } from '../context/context'
import type { HandedGoods } from '../goods/entry'

/** Long enough to see which form one has come to. */
const DELAY = 1000

/** What it answers leads on to the order's goods, to say how much is passed on. Who has gone elsewhere meanwhile is left alone. */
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
