/*
 * Decides whether a company's call gets a privacy number, from its consent, its unpaid bill and
 * its minutes. The lookup tests them in that order and reports the first obstacle, so a company
 * with several meets them one at a time. Minutes from coupons aren't stored here but added from
 * the coupons area at each lookup.
 */
import type {
  addPrivacyPolicyConsent,
  findPrivacyNumber,
  queryCalleeMobile,
} from '../../../src/api/calls/privacy-numbers'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { ownRows } from '../../people/own-rows'
import { isPhone } from '../account/login'
import coupons, { CALL_MINUTES, EXCHANGED, minutesCoupon, UNUSED } from '../payments/coupons'

const DEMO_COMPANY = '61001'
const FREE_MINUTES = 100

interface Line {
  hasAgreed: boolean
  /** Without those from coupons. */
  minutes: number
  owesBill: boolean
}

/** How each company stands with the service. Only the demo company has used it before. */
const lines = area({ seed: () => new Map<string, Line>() })

/**
 * Stores the record when it is first asked for, so changes to the returned object last. Callers
 * without a company share one record.
 */
function lineOf(state: Map<string, Line>, companyId = '') {
  if (!state.has(companyId))
    state.set(companyId, { hasAgreed: companyId === DEMO_COMPANY, minutes: FREE_MINUTES, owesBill: false })
  return state.get(companyId)!
}

lines.on<typeof findPrivacyNumber>('S /privacy-number/find-privacy-number', ({ state, of, user, text }) => {
  if (!isPhone(text('telA')) || !isPhone(text('telB'))) return fail('拨打参数不正确')
  const line = lineOf(state, user.company?.companyId)
  if (!line.hasAgreed) return ok({ firstTimeUseFlag: 1 })
  if (line.owesBill) return ok({ billFlag: 1 })

  const couponsThatAre = (status: number) =>
    ownRows(of(coupons), user).filter(
      ({ benefitType, subCouponStatus }) =>
        benefitType === CALL_MINUTES.benefitType && subCouponStatus === status,
    )
  // With 100 minutes of its own and exchanged coupons for 30 and 10, a company has 140. The lookup
  // itself uses none up.
  const remainQuantity = couponsThatAre(EXCHANGED).reduce(
    (sum, coupon) => sum + (coupon.exchangeQuantity ?? 0),
    line.minutes,
  )
  // Unused coupons add no minutes; they only set the flag.
  if (remainQuantity <= 0) return ok({ remainQuantity: 0, couponFlag: couponsThatAre(UNUSED).length ? 1 : 0 })
  // The last four digits are the callee's: a number ending in 5155 gives 17000005155.
  return ok({ privacyNumber: `1700000${text('telB').slice(-4)}`, remainQuantity })
})

lines.on<typeof addPrivacyPolicyConsent>('S /plf-user-privacy-policy/add', 'anybody', ({ state, user }) => {
  lineOf(state, user.company?.companyId).hasAgreed = true
  return ok(true)
})

lines.on<typeof queryCalleeMobile>('S /privacy-number/query-callee-mobile', ({ user }) =>
  ok({ startSendPhoneNumber: user.person?.phone }),
)

/** `/control/calls?firstUse=1`, `?minutes=0`, `?bill=1` and `?coupons=1` put something in the way of the demo company's calls. */
lines.control('calls', ({ state, of, query }) => {
  const { companyId = DEMO_COMPANY, firstUse, minutes = FREE_MINUTES, bill } = query
  // Replaces the whole record, so whatever the query leaves out returns to its default. Query
  // values are text, so `bill=0` counts as a bill too.
  state.set(companyId, { hasAgreed: !firstUse, minutes: Number(minutes), owesBill: Boolean(bill) })
  if (!query.coupons) return
  // Earlier call coupons are dropped and other kinds kept, so repeating the request doesn't pile
  // them up.
  const others = of(coupons)
    .get(companyId)
    ?.filter(({ benefitType }) => benefitType !== CALL_MINUTES.benefitType)
  of(coupons).set(companyId, [
    ...(others ?? []),
    minutesCoupon('7201', '新用户通话券', 30),
    minutesCoupon('7202', '发货奖励通话券', 10),
  ])
})

export default lines
