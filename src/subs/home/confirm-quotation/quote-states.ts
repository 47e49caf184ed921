/*
 * Maps the states of a driver's quote to the codes of two numberings, one for plain quotes and one
 * for offers with an invoice. The tabs, the list filter and the state of a row are all derived
 * from the one table, so a changed code has to be changed there alone.
 */
import type { DriverQuote } from '@/api/goods/goods-quotes'
import { isSameCode } from '@/utils/text'

/** With an invoice a quote is called an offer, and two of its codes change places. */
const CODES = {
  unquoted: { quoteStatus: 10, offerStatus: 10 },
  declined: { quoteStatus: 30, offerStatus: 40 },
  confirmed: { quoteStatus: 40, offerStatus: 30 },
  waiting: { quoteStatus: 20, offerStatus: 20 },
}
type QuoteState = keyof typeof CODES
export type QuoteTab = 'all' | Exclude<QuoteState, 'unquoted'>

export const TAB_LABELS = { all: '全部', waiting: '待确认', declined: '未成交', confirmed: '已确定' }

export function tabsFor(areOffers: boolean) {
  // Both orders follow the rising codes, 30 before 40.
  const settled: QuoteTab[] = areOffers ? ['confirmed', 'declined'] : ['declined', 'confirmed']
  return (['all', 'waiting', ...settled] as const).map(value => ({ value, label: TAB_LABELS[value] }))
}

export function filterOf(tab: QuoteTab, areOffers: boolean) {
  if (tab === 'all') return {}
  const { quoteStatus, offerStatus } = CODES[tab]
  return areOffers ? { offerStatus, offerFlag: 1 as const } : { quoteStatus }
}

/**
 * The first state that matches by either code wins: quoteStatus 30 is declined, offerStatus 30 is
 * confirmed. Unknown or absent codes count as waiting.
 */
export const stateOf = (quote: DriverQuote) =>
  (Object.keys(CODES) as QuoteState[]).find(
    state =>
      isSameCode(quote.quoteStatus, CODES[state].quoteStatus) ||
      isSameCode(quote.offerStatus, CODES[state].offerStatus),
  ) ?? 'waiting'
