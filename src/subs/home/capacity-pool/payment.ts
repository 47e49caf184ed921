// How the price of locating vehicles is shared between counts of the benefit and cash.
import type { Big } from 'big.js'
import type { CombinedPaymentChoice } from '@/api/tracks/pool'

export const CAPACITY_BENEFIT_NAME = '轨迹/定位查看'
/**
 * These values go out as `payMtd`; `choiceOf` picks one from what the counts really cover, not
 * from the boxes ticked.
 */
export const LocationPayMethod = { CASH: 10, COUNTS: 20, BOTH: 30 } as const

/** The price of a query, and what the company has to pay it with. */
export interface Offer {
  totalQuantity: number
  needPayCount: number
  unitPrice: Big
  totalAmount: Big
  remainQuantity: number
  couponCount: number
}

export interface Methods {
  times: boolean
  cash: boolean
}

/**
 * With 5 needed and 2 left this is 2; with 6 left it is 5, never more than needed.
 */
export const deductibleOf = (offer: Offer) => Math.min(offer.needPayCount, offer.remainQuantity)

/** What is left to pay in cash. */
export function cashDueOf(offer: Offer, { times, cash }: Methods) {
  // Counts go first and cash covers the rest: 5 needed, 2 left, at 1.5 each makes 3 × 1.5 = 4.50.
  // The rest is shown even while cash isn't ticked, so the user sees what is lacking.
  if (times) return offer.unitPrice.times(offer.needPayCount - deductibleOf(offer)).toFixed(2)
  return cash ? offer.totalAmount.toFixed(2) : '0.00'
}

export function complaintAbout(offer: Offer, { times, cash }: Methods) {
  if (!times && !cash) return '请选择支付方式'
  // Too few counts are a complaint only without cash, which would cover the difference.
  return !cash && offer.remainQuantity < offer.needPayCount ? '权益次数不足，请补齐支付方式' : undefined
}

/**
 * Expects methods that `complaintAbout` has accepted, as it doesn't look at cash itself: too few
 * counts simply become `BOTH`.
 */
export function choiceOf(offer: Offer, usesCounts: boolean): CombinedPaymentChoice {
  const payableAmount = offer.totalAmount.toNumber()
  if (!usesCounts)
    return { payMtd: LocationPayMethod.CASH, discountAmount: 0, discountQuantity: 0, payableAmount }
  const discountQuantity = deductibleOf(offer)
  // Full cover discounts the whole amount. A query that needs no counts ends here too, as 0 equals
  // 0.
  if (discountQuantity === offer.needPayCount)
    return {
      payMtd: LocationPayMethod.COUNTS,
      discountAmount: payableAmount,
      discountQuantity,
      payableAmount,
    }
  // `payableAmount` stays the full price and the discount is given beside it: 2 counts at 1.5 take
  // 3 off 7.5, which leaves the 4.50 of `cashDueOf`.
  const discountAmount = offer.unitPrice.times(discountQuantity).round(2).toNumber()
  return { payMtd: LocationPayMethod.BOTH, discountAmount, discountQuantity, payableAmount }
}

export const deductionText = ({ needPayCount: need, remainQuantity: rest }: Offer) =>
  `本次查询预计扣减「${CAPACITY_BENEFIT_NAME}」权益${need}次（当前剩余${rest}次，扣减后剩${rest - need}次），已支付车辆当日不再次抵扣`
