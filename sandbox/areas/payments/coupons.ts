/*
 * Lists a company's coupons and exchanges them, either those picked by id or all that are left.
 * Exchanging only moves the status from `UNUSED` to `EXCHANGED`; the worth stays on the coupon,
 * where other areas add it to their counts. The kinds and statuses are exported so that those
 * areas can tell which coupons are theirs.
 */
import type {
  createBenefitCouponExchangeAPI,
  pieceCreateBenefitCouponExchange,
  UserCoupon,
  userCouponListAPI,
} from '../../../src/api/payments/coupons'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { ownRows } from '../../people/own-rows'
import { inDays } from '../../trade/entries'

export const UNUSED = 10
export const EXCHANGED = 20
export const CALL_MINUTES = { serviceType: 20, benefitType: 50 }

/**
 * The base of the other kinds too, which spread it first and then override the service, the unit
 * and the description. Valid for 30 days from when it is made.
 */
export const minutesCoupon = (id: string, couponName: string, exchangeQuantity: number): UserCoupon => ({
  ...CALL_MINUTES,
  id,
  subCouponId: id,
  subCouponStatus: UNUSED,
  couponName,
  couponTemplateId: couponName,
  benefitTypeName: couponName,
  couponDescription: '兑换后可用于拨打司机的隐私号，不足一分钟按一分钟计。',
  exchangeQuantity,
  unit: '20',
  unitName: '分钟',
  validEndDate: inDays(30),
})

export const ENTRUST_COUNTS = { serviceType: 10, benefitType: 10 }

/**
 * `ENTRUST_COUNTS` has to follow the base, or the coupon would keep the service and benefit of
 * call minutes.
 */
const entrustCoupon = (): UserCoupon => ({
  ...minutesCoupon('7101', '委托找车体验券', 2),
  ...ENTRUST_COUNTS,
  couponDescription: '兑换后可抵扣委托找车的费用，每张运单扣除一次。',
  unit: '10',
  unitName: '次',
})

export const TRACK_COUNTS = { serviceType: 30, benefitType: 40 }

export const trackCoupon = (id: string, exchangeQuantity: number): UserCoupon => ({
  ...minutesCoupon(id, `轨迹定位${exchangeQuantity}次券`, exchangeQuantity),
  ...TRACK_COUNTS,
  couponDescription: '兑换后可查询车辆的轨迹或位置，每车每次查询扣除一次。',
  unit: '10',
  unitName: '次',
})

/** The coupons of each company. One that is exchanged stays, and counts for the service that it names. */
const coupons = area({ seed: () => new Map([['61001', [entrustCoupon(), trackCoupon('7201', 5)]]]) })

// A field that is missing or zero in the request does not filter. Asking for `serviceType` 30
// alone gives the seeded 7201 and leaves out 7101.
coupons.on<typeof userCouponListAPI>('S /coupon/user-coupon/list', ({ state, user, body }) =>
  ok(
    ownRows(state, user).filter(coupon =>
      (['subCouponStatus', 'serviceType', 'benefitType'] as const).every(
        field => !body[field] || body[field] === coupon[field],
      ),
    ),
  ),
)

coupons.on<typeof createBenefitCouponExchangeAPI>(
  'S /benefit-coupon-exchange/create-benefit-coupon-exchange',
  'anybody',
  ({ state, user, body: { userCoponIdList } }) => {
    const picked = ownRows(state, user).filter(
      ({ subCouponId, subCouponStatus }) =>
        subCouponStatus === UNUSED && userCoponIdList.includes(subCouponId),
    )
    // All or nothing: of two ids with one already exchanged, only one is picked and nothing
    // changes. An id sent twice fails as well, since the coupon is picked once.
    if (!picked.length || picked.length < userCoponIdList.length) return fail('优惠券已使用或已失效')
    for (const coupon of picked) coupon.subCouponStatus = EXCHANGED
    return ok(true)
  },
)

coupons.on<typeof pieceCreateBenefitCouponExchange>(
  'S /benefit-coupon-exchange/piece-create-benefit-coupon-exchange',
  'anybody',
  ({ state, user }) => {
    // Coupons without a quantity, or with zero, are passed over and stay unused.
    const unused = ownRows(state, user).filter(
      coupon => coupon.subCouponStatus === UNUSED && coupon.exchangeQuantity,
    )
    if (!unused.length) return fail('暂无可兑换的优惠券')
    for (const coupon of unused) coupon.subCouponStatus = EXCHANGED
    return ok(true)
  },
)

export default coupons
