// The platform reviews a waybill with an invoice before its freight is paid.
import { refuse } from '../../answer'
import { bothPrices } from '../prices'
import type { Waybill } from '../records'
import { requireStatus } from '../waybills/waybills'

export const reviewStatusOf = ({ payment, receipt }: Waybill) =>
  payment?.status === 'paid' ? 'passed' : (receipt.review?.status ?? 'open')

function requireUnreviewed(waybill: Waybill, deed: string) {
  requireStatus(waybill, ['unloaded', 'signed'], deed)
  if (waybill.freight.terms.invoiceType !== 20) refuse(`不开票的运单不能${deed}`)
  if (['waiting', 'passed'].includes(reviewStatusOf(waybill)))
    refuse(`运单${waybill.id}已提交预审，不能${deed}`)
}

/** The receipt settles the sums. One that risk control holds has none yet, and isn't refused but stays behind. */
export function requireReviewable(waybill: Waybill) {
  requireUnreviewed(waybill, '提交预审')
  if (waybill.status !== 'signed' && !waybill.risk) refuse(`运单${waybill.id}尚未收货，不能提交预审`)
}

/** One that risk control holds stays as it is. */
export function handInForReview(waybill: Waybill, at = new Date()) {
  if (!waybill.risk) waybill.receipt.review = { status: 'waiting', at }
}

export function decideReview({ receipt }: Waybill, passes: boolean, at = new Date()) {
  if (receipt.review?.status !== 'waiting') refuse('运单不在预审中')
  receipt.review = { status: passes ? 'passed' : 'failed', at }
}

/** The driver keeps their price; the platform's margin goes with the invoice. */
export function stopInvoicing(waybill: Waybill) {
  requireUnreviewed(waybill, '终止开票')
  const { freight } = waybill
  freight.unitPrice = String(bothPrices(freight.unitPrice, freight.terms).exclusive)
  freight.terms = { ...freight.terms, invoiceType: 10, taxRate: '0' }
  waybill.kind = 'match'
  delete waybill.receipt.review
}
