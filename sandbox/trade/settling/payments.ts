// The paying of a waybill's freight.
import { refuse } from '../../answer'
import type { Payment, Waybill } from '../records'
import { requireStatus } from '../waybills/waybills'
import { reviewStatusOf } from './reviews'
import { freightOf, guaranteeDueOf, settle, type Settlement } from './settlement'

/** What the shipper owes for a waybill, in yuan. Whatever shows, checks or takes a payment asks here. */
export const amountToPay = (waybill: Waybill) =>
  guaranteeDueOf(waybill.freight).plus(freightOf(waybill).inclusive).toNumber()

export function requirePayable(waybill: Waybill) {
  requireStatus(waybill, ['loaded', 'unloading', 'unloaded', 'signed'], '支付运费')
  if (waybill.payment?.status === 'paid') refuse('运费已支付，请勿重复支付')
  if (waybill.payment?.status === 'pending') refuse('运费支付中，请勿重复支付')
  if (waybill.risk) refuse('运单风控异常，不能支付运费')
  if (waybill.kind === 'networkFreight' && reviewStatusOf(waybill) !== 'passed')
    refuse('运单预审通过后才可支付运费')
}

export function requireUnpaid({ payment }: Waybill) {
  if (payment && payment.status !== 'failed') refuse('运费已发起支付，不能修改')
}

/** A waybill that was paid in advance is still received, but only as it stands. */
export function requireSameIfPaid(waybill: Waybill, settled: Settlement) {
  if (!settled.total.eq(settle(waybill).total)) requireUnpaid(waybill)
}

export function recordPayment(
  waybill: Waybill,
  method: Payment['method'],
  status: Payment['status'],
  at = new Date(),
) {
  waybill.payment = { method, status, amount: amountToPay(waybill).toFixed(2), at }
}

/** The driver, or the bank, tells how a pending payment has ended. */
export function settlePayment({ payment }: Waybill, status: 'paid' | 'failed', at = new Date()) {
  if (payment?.status !== 'pending') refuse('运单没有待确认的支付')
  Object.assign(payment, { status, at })
}
