/*
 * Works out how much of an entrust fee is covered by prepaid counts and builds the cashier's order
 * from it. Amounts are calculated with Big and handed over as strings, which avoids binary
 * rounding errors.
 */
import { Big } from 'big.js'
import type { CashierOrder, EntrustFeeDue } from '@/api/payments/payments'
import { BenefitType } from '@/configs/goods-enums'

export type PayMethod = 'counts' | 'cash'

const EntrustPayMode = { CASH: 10, COUNTS: 20, BOTH: 30 } as const

/** One count pays for one waybill. What the counts don't cover is paid in cash. */
export function deductionOf({ entrustFee, waybillCount }: EntrustFeeDue, remainingCounts: number) {
  // No more counts are used than there are waybills. With no waybills this is 0, which also keeps
  // the division below from dividing by zero.
  const counts = Math.min(remainingCounts, waybillCount ?? 0)
  const amount =
    counts > 0
      ? Big(entrustFee ?? 0)
          .times(counts)
          .div(waybillCount!)
      : Big(0)
  return { counts, amount: amount.round(2) }
}

export function cashierOrderOf(due: EntrustFeeDue, usableCounts: number): CashierOrder {
  const { counts, amount } = deductionOf(due, usableCounts)
  const fee = Big(due.entrustFee ?? 0)
  // Matters only when counts are used: 0 of 0 waybills would be equal too, but payMode then takes
  // CASH.
  const withCounts = counts === due.waybillCount ? EntrustPayMode.COUNTS : EntrustPayMode.BOTH
  return {
    bizCode: due.goodsId ?? '',
    bizType: '10',
    uCode: 100,
    benefitType: BenefitType.DEPUTE_FEE_DRIVER,
    payMode: counts ? withCounts : EntrustPayMode.CASH,
    payableAmount: fee.toFixed(),
    payAmount: fee.minus(amount).toFixed(),
    discountAmount: amount.toFixed(),
    discountQuantity: counts,
    discountUnit: 10,
  }
}
