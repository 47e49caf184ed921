import { calculateFreeze } from '@/features/payments/deposit-freeze'
import type { TypedChange } from '../price/freight-change'

const NO_AMOUNT = '保证金冻结金额计算失败，请稍后重试'
const NO_BALANCE = '保证金余额查询失败，请稍后重试'
const WORDS = {
  amount: { refused: NO_AMOUNT, malformed: NO_AMOUNT },
  balance: { refused: NO_BALANCE, malformed: NO_BALANCE },
}

/** What a change of price or quantity freezes beyond what the goods source has frozen. */
export const calculateModifyFreeze = (
  goodsId: string,
  { price, quantity }: Pick<TypedChange, 'price' | 'quantity'>,
) => calculateFreeze({ goodsId, price, quantity }, WORDS)
