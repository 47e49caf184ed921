/*
 * Decides which buttons a detail page offers, from the kind of goods, the way the page was opened
 * and the viewer.
 */
import { offeredActions } from '@/features/goods/actions/offered'
import type { GoodsViewer } from '@/features/goods/actions/step'
import type { GoodsActionType } from '@/features/goods/actions/table'
import { mayQuote } from '@/features/goods/carrier/quoting'
import { findsCarrier } from '@/features/goods/kinds'
import { isCarrierView, type Shown } from './shown'

export interface DetailButton {
  type: GoodsActionType | 'quote'
  text: string
}

const FOR_DRIVERS_ONLY: GoodsActionType[] = ['appointDriver', 'changePrice', 'cancelAppointDriver']

/** A carrier can only quote. The shipper has the buttons of their card, but shares from the bar at the top. */
export function computeDetailActions(shown: Shown, viewer: GoodsViewer): DetailButton[] {
  const { goods, detail } = shown
  // Both must hold: goods for drivers fall through to the shared actions even in a carrier's view.
  if (isCarrierView(shown) && findsCarrier(goods)) {
    // The quote's status lies in the detail and not in the goods, so it is merged in for
    // `mayQuote`. Status 10 gives the button, 20 gives none.
    const quoteStatus = detail.goodsSourceQuoteSupplier?.quoteStatus
    return mayQuote({ ...goods, quoteStatus }) ? [{ type: 'quote', text: '报价' }] : []
  }
  const hidden = ['shareGoods', ...(findsCarrier(goods) ? FOR_DRIVERS_ONLY : [])]
  return offeredActions(goods, viewer).filter(({ type }) => !hidden.includes(type))
}
