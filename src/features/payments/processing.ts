import type { Step } from '@/hooks/command/step'
import { storage } from '@/kit/storage'

const keyOf = (bill: string) => `payment-processing:${bill}`

export const PAY_AGAIN = {
  title: '支付结果尚未确认',
  msg: '上一笔支付仍在处理中，再次支付可能重复扣费',
  confirmButtonText: '继续支付',
}

/** The cashier has let the user go before a payment of this bill was through, which may take until another day. */
export const markProcessing = (bill: string) => storage.set(keyOf(bill), true)
export const clearProcessing = (bill: string) => storage.remove(keyOf(bill))

/** Before the next payment of the bill. It only asks, for the earlier one may have failed. */
export async function confirmPayingAgain({ confirm }: Pick<Step, 'confirm'>, bill: string) {
  if (storage.has(keyOf(bill))) await confirm(PAY_AGAIN)
}
