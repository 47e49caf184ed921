/*
 * Decides whether a carrier may quote for goods, checks the amount and sends the quote. `mayQuote`
 * looks at the goods alone and QUOTE_RULES at the form alone. `sendQuote` repeats neither check,
 * so its caller has to apply them first.
 */
import { submitSupplierQuote, type CarrierGoodsRow } from '@/api/goods/carrier-goods'
import type { SupplierQuote } from '@/api/goods/goods-quotes'
import { useUserStore } from '@/store/user'
import { toTimestamp } from '@/utils/dates'
import type { Rule } from '@/utils/rules'
import { isSameCode } from '@/utils/text'
import { GoodsStatus, QuoteStatus } from '../codes'
import { hasStatus, isPricedInclusive, type Goods } from '../kinds'

/**
 * The limit itself is allowed, as the rule below complains only above it.
 */
export const QUOTE_AMOUNT_MAX = 1_000_000

export const ROUND_NAMES = ['首轮', '二轮', '三轮']

/** Later rounds have no name. */
export const roundName = (round?: number) => ROUND_NAMES[Number(round) - 1]

/**
 * Goods without a closing time stay open. A quote that lost doesn't block a new one, but one that
 * is pending or won does.
 */
export const mayQuote = (goods: Pick<CarrierGoodsRow, 'goodsStatus' | 'quoteStatus' | 'quoteEtime'>) =>
  hasStatus(goods, GoodsStatus.PUBLISHING) &&
  (!goods.quoteEtime || toTimestamp(goods.quoteEtime) > Date.now()) &&
  ![QuoteStatus.QUOTED, QuoteStatus.WON].some(status => isSameCode(goods.quoteStatus, status))

/** The unit price that the shipper names. */
export const shipperPrice = (goods: Goods) =>
  isPricedInclusive(goods) ? goods.inctaxUnitPrice : goods.exctaxUnitPrice

/**
 * The order counts, as the first complaint is the one shown: an empty amount would also fail as
 * not above 0, so its own rule stands earlier. `!(… > 0)` also catches text that isn't a number.
 */
export const QUOTE_RULES: Rule<{ amount: string; isFixed: boolean; lacksConsent: boolean }>[] = [
  [({ lacksConsent }) => lacksConsent, '请先阅读并同意协议'],
  [({ amount, isFixed }) => !isFixed && !amount, '请输入报价金额'],
  [({ amount }) => !(Number(amount) > 0), '报价金额必须大于0'],
  [({ amount, isFixed }) => !isFixed && Number(amount) > QUOTE_AMOUNT_MAX, '报价金额不能超过100万元'],
]

interface Quote {
  goodsId: string
  inctaxUnitPrice: number
  currQuoteRounds: number
}

const isOwn = (quote: SupplierQuote, status: number) =>
  isSameCode(quote.quoteStatus, status) && isSameCode(quote.companyId, useUserStore().companyModel?.companyId)

export function sendQuote(quote: Quote, known: SupplierQuote[]) {
  const { companyId, companyName } = useUserStore().companyModel ?? {}
  // An own quote with status NONE is a place waiting to be filled. Without one, `quoteId` is
  // undefined.
  const quoteId = known.find(other => other.id && isOwn(other, QuoteStatus.NONE))?.id
  return submitSupplierQuote(
    { ...quote, quoteType: '20', quoteSource: 40, companyId, companyName, quoteId },
    { refusalText: '报价失败' },
  )
}
