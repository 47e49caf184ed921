import { InvoiceType, PriceDifferenceType } from '@/configs/trade-codes'
import { convertTaxPrice } from '../tax'
import type { ReferencePriceQuote } from './quote'

export interface PriceContext {
  invoiceType: number
  /** 20 when the shipper's price includes the price difference. */
  priceDifferenceType: number
  networkMainBodyId: string
  taxRate: string
}

export interface SuggestedPriceView {
  /** The one price, or the ends of a range; none when there is nothing to suggest. */
  prices: number[]
  /** The price difference that they include, in per cent; 0 for none. */
  includedRate: number
}

const UP = '0'

/** In whole yuan, rounded up before and after the difference is added. */
export const displayPrice = (exclusive: number, includedRate: number) =>
  Math.ceil(Number(convertTaxPrice(Math.ceil(exclusive), includedRate, false, UP)))

/** Suggestions are worded as the shipper words their own price: with the difference, or without. */
export function buildSuggestedPriceView(
  quote: ReferencePriceQuote | undefined,
  { invoiceType, priceDifferenceType, networkMainBodyId, taxRate }: PriceContext,
): SuggestedPriceView {
  const rate = Number(taxRate)
  const isIncluded =
    invoiceType === InvoiceType.SPECIAL &&
    priceDifferenceType === PriceDifferenceType.INCLUSIVE &&
    networkMainBodyId &&
    rate > 0 &&
    rate < 100
  const includedRate = isIncluded ? rate : 0
  const ends = quote?.suggested ? [quote.suggested.min, quote.suggested.max] : []
  return { prices: [...new Set(ends.map(end => displayPrice(end, includedRate)))], includedRate }
}
