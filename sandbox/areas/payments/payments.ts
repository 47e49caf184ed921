import { randomUUID } from 'node:crypto'
import { refuse } from '../../answer'
import { area, type Call } from '../../area'
import type { Account } from '../../people/people'

/** One visit to the cashier. */
export interface Payment {
  /** Which page of the cashier was asked for. */
  uCode: string
  /** Who asked, where the page shows or changes what is theirs. */
  user?: Account
  /** What is to be paid, in yuan. */
  amount?: number
  /** For what and to whom, as the cashier shows it. */
  bill?: Record<string, string>
  /** Refuses when it is no longer owed as it was: the cashier may have stood open beside another. */
  requireDue?: () => void
  /** What the money buys. Runs once, when it has been paid. */
  onPaid?: () => void
  /** Runs when it has failed, or is still being processed. */
  onUnpaid?: (status: 'processing' | 'failed') => void
  /** The waybill that it pays for. */
  orderNo?: string
  status: 'open' | 'success' | 'processing' | 'failed'
}

/** By the id that the cashier's page is opened with. */
const payments = area({ seed: () => new Map<string, Payment>() })

/** Gives what the app needs to open the cashier. */
export function openPayment(
  { of, outsideUrl }: Pick<Call<unknown>, 'of' | 'outsideUrl'>,
  payment: Omit<Payment, 'status'>,
) {
  const preId = randomUUID()
  of(payments).set(preId, { ...payment, status: 'open' })
  return { preId, url: `${outsideUrl}/h5/cashier` }
}

/** Refuses one that is over. One that is still being processed may yet succeed. */
export function endPayment(payment: Payment, status: Exclude<Payment['status'], 'open'>) {
  if (payment.status === 'success' || payment.status === 'failed') refuse('支付单已结束，请勿重复支付')
  payment.requireDue?.()
  payment.status = status
  if (status === 'success') payment.onPaid?.()
  else payment.onUnpaid?.(status)
}

export default payments
