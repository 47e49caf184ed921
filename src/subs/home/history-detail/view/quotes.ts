/*
 * Words the quotes of a goods source, as one summary and as a line for each quote. The kind of
 * goods decides where the summary comes from: counts in the goods, or the round and status in the
 * detail. It also says whether the list may be opened.
 */
import type { SupplierQuote } from '@/api/goods/goods-quotes'
import { roundName } from '@/features/goods/carrier/quoting'
import { QuoteStatus } from '@/features/goods/codes'
import { findsCarrier, isPricedInclusive } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { formatFigure } from '@/utils/figures'
import { isSameCode } from '@/utils/text'
import type { Shown } from './shown'

/** Drivers' quotes are counted; of carriers' the round is told, and where it stands. */
export function quoteSummary({ goods, detail, words, viewType }: Shown) {
  const { currRoundQuoteCnt: count, currRoundQuoteUnconfirmCnt: waiting } = goods
  // With 3 quotes and 1 waiting this reads 共3条/待确认1条. Missing counts read as 0, and without quotes
  // there is nothing to open.
  if (!findsCarrier(goods))
    return { summary: `共${count ?? 0}条/待确认${waiting ?? 0}条`, tone: 'brand' as const, canOpen: !!count }

  const { quoteRounds, quoteStatus } = detail.goodsSourceQuoteSupplier ?? {}
  // Round and status fall back to '--' separately. The status needs `||`, since `labelOf` gives ''
  // for a code without a word. Only the shipper's own view may open the list.
  return {
    summary: (roundName(quoteRounds) ?? '--') + (labelOf(words.quoteStatuses, quoteStatus) || '--'),
    tone: QuoteStatus.toneOf(quoteStatus),
    canOpen: !!count && viewType === 'shipment',
  }
}

/** A carrier who is only invited has no line. */
export function quoteLines({ goods, unit }: Shown, quotes: SupplierQuote[]) {
  // One flag picks both the price and the tax note, so the two can't contradict each other.
  const isInclusive = isPricedInclusive(goods)
  return quotes
    .filter(quote => !isSameCode(quote.quoteStatus, QuoteStatus.NONE))
    .map(quote => ({
      id: quote.id,
      company: quote.companyName,
      round: roundName(quote.currQuoteRounds),
      price: formatFigure(isInclusive ? quote.inctaxUnitPrice : quote.exctaxUnitPrice, {
        unit: `元/${unit}`,
        missing: '-',
      }),
      tax: isInclusive ? '(含税单价)' : '(不含税单价)',
    }))
}
