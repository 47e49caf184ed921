import { submitSupplierQuote, type CarrierGoodsRow } from '@/api/goods/carrier-goods'
import type { SupplierQuote } from '@/api/goods/goods-quotes'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { toTimestamp } from '@/utils/dates'
import type { Rule } from '@/utils/rules'
import { isSameCode } from '@/utils/text'
import { GoodsStatus, QuoteStatus } from '../codes'
import { hasStatus, isPricedInclusive, type Goods } from '../kinds'

export const QUOTE_AMOUNT_MAX = 1_000_000

/** Later rounds have no name. */
export const roundName = (round?: number) => ['首轮', '二轮', '三轮'][Number(round) - 1]

export const mayQuote = (goods: Pick<CarrierGoodsRow, 'goodsStatus' | 'quoteStatus' | 'quoteEtime'>) =>
  hasStatus(goods, GoodsStatus.PUBLISHING) &&
  (!goods.quoteEtime || toTimestamp(goods.quoteEtime) > Date.now()) &&
  ![QuoteStatus.QUOTED, QuoteStatus.WON].some(status => isSameCode(goods.quoteStatus, status))

/** The unit price that the shipper names. */
export const shipperPrice = (goods: Goods) =>
  isPricedInclusive(goods) ? goods.inctaxUnitPrice : goods.exctaxUnitPrice

export const QUOTE_RULES: Rule<{ amount: string; isFixed: boolean; lacksConsent: boolean }>[] = [
  [({ lacksConsent }) => lacksConsent, '请先阅读并同意协议'],
  [({ amount, isFixed }) => !isFixed && !amount, '请输入报价金额'],
  [({ amount }) => !(Number(amount) > 0), '报价金额必须大于0'],
  [({ amount, isFixed }) => !isFixed && Number(amount) > QUOTE_AMOUNT_MAX, '报价金额不能超过100万元'],
]

/** True when the platform has taken it. Either way the user has been told. */
export async function sendQuote(
  quote: { goodsId: string; inctaxUnitPrice: number; currQuoteRounds: number },
  known: SupplierQuote[],
) {
  const { companyId, companyName } = useUserStore().companyModel ?? {}
  const pending = known.find(
    other =>
      other.id && isSameCode(other.quoteStatus, QuoteStatus.NONE) && isSameCode(other.companyId, companyId),
  )
  const answer = await submitSupplierQuote({
    ...quote,
    quoteType: '20',
    quoteSource: 40,
    companyId,
    companyName,
    quoteId: pending?.id,
  }).catch(() => undefined)
  if (answer?.succeed) toast.success(answer.message || '报价成功')
  else if (answer) toast.error(answer.message || '报价失败')
  return Boolean(answer?.succeed)
}
