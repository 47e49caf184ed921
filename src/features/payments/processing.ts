import type { Step } from '@/hooks/command/step'
import { todaysBills } from './todays-bills'

export const PAY_AGAIN = {
  title: '支付结果尚未确认',
  msg: '上一笔支付仍在处理中，再次支付可能重复扣费',
  confirmButtonText: '继续支付',
}

/** The cashier has let the user go before a payment of these was through. */
export const processing = todaysBills('payments-processing')

/** Before the next payment of the bill. It only asks, for the earlier one may have failed. */
export async function confirmPayingAgain({ confirm }: Pick<Step, 'confirm'>, bill: string) {
  if (processing.has(bill)) await confirm(PAY_AGAIN)
}
