// A sub-order as a goods card shows it.
import type { SubOrderRow } from '@/api/orders/sub-orders'
import { findsCarrier, type Goods } from '@/features/goods/kinds'
import { asText } from '@/utils/text'

export const normalizeSubOrderRow = (row: SubOrderRow) => ({
  ...row,
  goodsId: asText(row.goodsId),
  goodsQrCode: asText(row.goodsSourceCode),
  goodsStatus: asText(row.goodsStatus) || asText(row.orderStatus),
  startSiteShortName: row.startSiteShortName || row.sendAddrShortName,
  endSiteShortName: row.endSiteShortName || row.receiveAddrShortName,
  pricingTotalQuantity: row.totalQuantity,
  exctaxUnitPrice: row.unitPriceNoDiff,
  inctaxUnitPrice: row.unitPriceWithDiff,
})

export type SubOrder = ReturnType<typeof normalizeSubOrderRow>

/** What was handed to carriers is seen to among the goods sources, not on the board. */
export const hasGoodsActions = (row: Goods) => Boolean(row.goodsId) && !findsCarrier(row)
