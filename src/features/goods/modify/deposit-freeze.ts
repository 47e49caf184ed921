// A goods source from the quick form is covered by the deposit: more freight freezes more of it.
import { Big } from 'big.js'
import { calcFreezeAmount, getDepositOverview } from '@/api/payments/deposit'
import { ServiceFailure } from '@/service'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import type { TypedChange } from '../price/freight-change'

const NO_AMOUNT = '保证金冻结金额计算失败，请稍后重试'
const NO_BALANCE = '保证金余额查询失败，请稍后重试'

/** In yuan, to the cent. */
export interface Freeze {
  amount: number
  balance: number
}

const noFigure = (text: string) => new ServiceFailure('refused', text, { message: text })
const toCents = (yuan: number) => Big(Math.max(yuan, 0)).round(2).toNumber()

/** Undefined when no more has to be frozen. Where a figure is missing it rejects with a `ServiceFailure`, too. */
export async function calculateModifyFreeze(
  goodsId: string,
  { price, quantity }: Pick<TypedChange, 'price' | 'quantity'>,
): Promise<Freeze | undefined> {
  const company = useUserStore().companyModel
  const [companyId, entpType] = [asText(company?.companyId), asText(company?.companyType)]
  if (!companyId || !entpType) throw noFigure('当前企业信息不完整，请刷新后重试')

  const query = { companyId, entpType, goodsId, pricingTotalQuantity: quantity, unitPrice: price || '0' }
  const { model, message } = await calcFreezeAmount(query, { refusalText: NO_AMOUNT })
  if (!model) throw noFigure(message || NO_AMOUNT)
  if (model.needFreeze !== true) return undefined
  const amount = numberOf(model.needFreezeAmount)
  if (amount === undefined) throw noFigure(NO_AMOUNT)
  if (amount <= 0) return undefined

  const balance = numberOf((await getDepositOverview(undefined, { refusalText: NO_BALANCE })).model?.balance)
  if (balance === undefined) throw noFigure(NO_BALANCE)
  return { amount: toCents(amount), balance: toCents(balance) }
}
