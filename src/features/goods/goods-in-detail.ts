/*
 * Flattens the nested detail of a goods source into a single row. The source's own fields are laid
 * down first, and the goods, settlement and quote parts are put over them, so the order of the
 * spreads decides which value wins.
 */
import type { GoodsSource, GoodsSourceDetail } from '@/api/goods/goods-sources'
import { resolveTmplType } from '@/features/shipment/navigation/open-again'
import { pick } from '@/utils/records'
import { asText } from '@/utils/text'

export type GoodsInDetail = GoodsSource & { goodsId: string; goodsStatus: string }

/** The goods source in one record, as a list has it and the actions take it. */
export function goodsOf(goodsId: string, detail: GoodsSourceDetail): GoodsInDetail {
  // The goodsId given stands after the spread and so replaces the detail's own. If goodsSource is
  // undefined, the spread adds nothing and the record still has its id.
  const { goodsSource, goodsInfo, settlementInfo, goodsSourceQuoteSupplier } = detail
  return {
    ...goodsSource,
    goodsId,
    goodsStatus: asText(goodsSource?.goodsStatus),
    ...pick(goodsInfo, 'pricingUnit', 'pricingTotalQuantity', 'remainQuantity'),
    ...pick(
      settlementInfo,
      'fixDetType',
      'fixDetAmt',
      'fixDetRatio',
      'fixDetReasonType',
      'fixDetReasonRemark',
      'roundingMode',
    ),
    tmplType: resolveTmplType(detail),
    currQuoteRounds: goodsSourceQuoteSupplier?.quoteRounds,
  }
}
