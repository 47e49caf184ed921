/*
 * Answers for the premium line campaign: one handler gives the routes and the period, the other
 * checks a sign-up and keeps it. Both read the same route list, so a route added there is shown
 * and accepted at once.
 */
import dayjs from 'dayjs'
import type {
  fetchPremiumLineActivityConfig,
  PremiumLineSignupRequest,
  submitPremiumLineSignup,
} from '../../../src/api/marketing/premium-line'
import { ok, refuse } from '../../answer'
import { area } from '../../area'

const ROUTES = [
  { name: '无锡-上海', estimatePrice: 1150 },
  { name: '上海-无锡', estimatePrice: 1080 },
  { name: '合肥-芜湖', estimatePrice: 1200 },
  { name: '青岛-烟台', estimatePrice: 1300 },
]

/** The last sign-up of each phone number and identity. */
const premiumLine = area({ seed: () => new Map<string, PremiumLineSignupRequest>() })

// The period is worked out from today at each request, so it has begun and ends 60 days ahead
// whenever it is asked for.
premiumLine.onOpen<typeof fetchPremiumLineActivityConfig>(
  '/pvx-marketing-content/external/premium-route/activity-config',
  () =>
    ok({
      routes: ROUTES,
      activityStartTime: dayjs().format('YYYY-MM-DD 00:00:00'),
      endTime: dayjs().add(60, 'day').format('YYYY-MM-DD 23:59:59'),
    }),
)

premiumLine.onOpen<typeof submitPremiumLineSignup>(
  '/pvx-marketing-content/external/premium-route/signup',
  ({ state, body, text }) => {
    const { userType, selectedRoutes = [], expectedFreight = {} } = body
    if (!/^1\d{10}$/.test(text('phone'))) refuse('手机号格式不正确')
    if (!body.agreementAccepted) refuse('请先同意活动协议')
    if (!selectedRoutes.length) refuse('请选择活动路线')
    const closed = selectedRoutes.find(chosen => !ROUTES.some(({ name }) => name === chosen))
    if (closed) refuse(`线路${closed}未开放报名`)
    // Both limits are allowed: 100 and 10000 pass, 99 doesn't. Without any expected freight there
    // is nothing to check.
    if (Object.values(expectedFreight).some(yuan => yuan < 100 || yuan > 10_000)) refuse('期望运费超出范围')
    state.set(`${text('phone')}/${userType}`, body)
    return ok()
  },
)

export default premiumLine
