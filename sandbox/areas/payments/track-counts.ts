// What pays for looking up a vehicle: a count of the benefit, or its price at the cashier.
import { refuse } from '../../answer'
import { area, type Call } from '../../area'
import { ownRows } from '../../people/own-rows'
import { DEMO } from '../../trade/seed/rows'
import coupons, { EXCHANGED, TRACK_COUNTS, trackCoupon, UNUSED } from './coupons'

/** In yuan, for one track or one position. */
export const LOOKUP_PRICE = 1.5

/** What each company was given, has used and has got back. Exchanged coupons come on top. */
const trackCounts = area({ seed: () => new Map([[DEMO.companyId, [2]]]) })

type Asking = Pick<Call<unknown>, 'of' | 'user'>

const couponsOf = ({ of, user }: Asking, status: number) =>
  ownRows(of(coupons), user).filter(
    ({ benefitType, subCouponStatus }) =>
      benefitType === TRACK_COUNTS.benefitType && subCouponStatus === status,
  )

export const trackCountsOf = (call: Asking) =>
  [
    ...ownRows(call.of(trackCounts), call.user),
    ...couponsOf(call, EXCHANGED).map(coupon => coupon.exchangeQuantity ?? 0),
  ].reduce((sum, counts) => sum + counts, 0)

export const trackBenefitOf = (call: Asking) => ({
  remainQuantity: trackCountsOf(call),
  couponNum: couponsOf(call, UNUSED).length,
})

/** Refuses a company that has fewer. */
export function spendTrackCounts(call: Asking, counts: number) {
  if (trackCountsOf(call) < counts) refuse('权益次数不足')
  ownRows(call.of(trackCounts), call.user).push(-counts)
}

/** For a look-up that has found nothing. */
export const refundTrackCounts = ({ of, user }: Asking, counts: number) =>
  void ownRows(of(trackCounts), user).push(counts)

/** `/control/track-counts?counts=0&coupons=5,10` leaves the demo company so many counts, and coupons of these worths. */
trackCounts.control('track-counts', ({ state, of, query }) => {
  const held = of(coupons).get(DEMO.companyId) ?? []
  const worths = query.coupons?.split(',').filter(Boolean) ?? []
  state.set(DEMO.companyId, [Number(query.counts ?? 0)])
  of(coupons).set(DEMO.companyId, [
    ...held.filter(({ benefitType }) => benefitType !== TRACK_COUNTS.benefitType),
    ...worths.map((worth, index) => trackCoupon(String(7211 + index), Number(worth))),
  ])
})

export default trackCounts
