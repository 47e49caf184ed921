// A goods source from the simple home may be covered by the deposit: more freight freezes more of it.
import { Big } from 'big.js'
import { calcFreezeAmount, getDepositOverview, type DepositOverview } from '@/api/payments/deposit'
import { ServiceFailure } from '@/service'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'

export const NO_COMPANY = '当前企业信息不完整，请刷新后重试'

/** In yuan, to the cent; the ratio in per cent of the freight. */
export interface Freeze {
  amount: number
  balance: number
  ratio?: number
}

interface Freight {
  /** Of a goods source that exists: only what it hasn't frozen yet counts. */
  goodsId?: string
  price: string
  quantity: string
}

/** What the user reads when the platform refuses without a reason, and when it names no figure. */
type Words = Record<'amount' | 'balance', { refused: string; malformed: string }>

export const noFigure = (text: string) => new ServiceFailure('refused', text, { message: text })
const toCents = (yuan: number) => Big(Math.max(yuan, 0)).round(2).toNumber()

/** In yuan. Whoever has never paid in has none, and the platform may say nothing of them. */
export const balanceOf = (overview?: DepositOverview | null) => numberOf(asText(overview?.balance) || 0)

export function depositCompany() {
  const company = useUserStore().companyModel
  const companyId = asText(company?.companyId)
  const entpType = asText(company?.companyType)
  if (!companyId || !entpType) throw noFigure(NO_COMPANY)
  return { companyId, entpType }
}

/** Undefined when nothing has to be frozen. Where a figure is missing it rejects with a `ServiceFailure`, too. */
export async function calculateFreeze(
  { goodsId, price, quantity }: Freight,
  words: Words,
): Promise<Freeze | undefined> {
  const query = {
    ...depositCompany(),
    goodsId: goodsId || undefined,
    pricingTotalQuantity: quantity,
    unitPrice: price || '0',
  }
  const { model, message } = await calcFreezeAmount(query, { refusalText: words.amount.refused })
  if (!model) throw noFigure(message || words.amount.refused)
  const ratio = numberOf(model.freezeRatio)
  if (asText(model.needFreeze).toLowerCase() !== 'true' || ratio === 0) return undefined
  const amount = numberOf(model.needFreezeAmount)
  if (amount === undefined) throw noFigure(words.amount.malformed)
  if (amount <= 0) return undefined

  const overview = await getDepositOverview(undefined, { refusalText: words.balance.refused })
  const balance = balanceOf(overview.model)
  if (balance === undefined) throw noFigure(words.balance.malformed)
  return { amount: toCents(amount), balance: toCents(balance), ratio }
}
