import type { GoodsSource, GoodsSourceDetail } from '@/api/goods/goods-sources'
import { resolveTmplType } from '@/features/shipment/navigation/open-again'
import { asText } from '@/utils/text'
import type { Words } from './useWords'

/** All that the sections are drawn from. */
export interface Shown {
  detail: GoodsSourceDetail
  goods: GoodsSource & { goodsId: string; goodsStatus: string }
  /** "carrier": another company's goods, offered to this one. "shipment": opened from the list of the own. */
  viewType?: string
  /** The pricing unit's name. */
  unit: string
  words: Words
}

export const isCarrierView = ({ viewType }: Pick<Shown, 'viewType'>) => viewType === 'carrier'

/** The goods source in one record, as a list has it and the actions take it. */
export function goodsOf(goodsId: string, detail: GoodsSourceDetail): Shown['goods'] {
  const { goodsSource, goodsInfo, settlementInfo, goodsSourceQuoteSupplier } = detail
  const { pricingUnit, pricingTotalQuantity, remainQuantity } = goodsInfo ?? {}
  const { fixDetType, fixDetAmt, fixDetRatio, fixDetReasonType, fixDetReasonRemark, roundingMode } =
    settlementInfo ?? {}
  return {
    ...goodsSource,
    goodsId,
    goodsStatus: asText(goodsSource?.goodsStatus),
    pricingUnit,
    pricingTotalQuantity,
    remainQuantity,
    fixDetType,
    fixDetAmt,
    fixDetRatio,
    fixDetReasonType,
    fixDetReasonRemark,
    roundingMode,
    tmplType: resolveTmplType(detail),
    currQuoteRounds: goodsSourceQuoteSupplier?.quoteRounds,
  }
}

/** As the platform has it; nothing where no price is named. */
export const priceRow = (label: string, yuan?: number) => ({ label, value: yuan ? `${yuan}元` : '' })
