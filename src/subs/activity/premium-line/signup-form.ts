/*
 * Defines the sign-up form from its blank state through its checks to the request that is sent.
 * The form holds the fields of both identities at once, so changing identity loses no input; the
 * choice between them is made in `toSignupRequest`.
 */
import type { PremiumLineSignupRequest } from '@/api/marketing/premium-line'
import type { Rule } from '@/utils/rules'
import { IDENTITIES, type PremiumLineIdentity } from './campaign'

const PREMIUM_LINE_FREIGHT_MIN = 100
const PREMIUM_LINE_FREIGHT_MAX = 10_000

/**
 * A function, so that each form gets its own map and arrays.
 */
export const blankForm = () => ({
  identity: 'owner' as PremiumLineIdentity,
  phone: '',
  /** Each ticked route with its freight as typed, in the order of ticking. */
  routes: new Map<string, string>(),
  agreed: false,
  companyName: '',
  cargoTypes: [] as string[],
  /** One at most. */
  frequency: [] as string[],
  shipDates: [] as string[],
  truckLengths: [] as string[],
  truckTypes: [] as string[],
})
export type SignupForm = ReturnType<typeof blankForm>

/**
 * Leaves out routes without a freight: '1200' for one route and '' for another give a single entry
 * with the number 1200.
 */
const freightsOf = ({ routes }: SignupForm) =>
  Object.fromEntries([...routes].filter(([, typed]) => typed).map(([name, typed]) => [name, Number(typed)]))

/**
 * Both limits are allowed. `Number.isInteger` also turns down 100.5 and the NaN that comes from
 * typed letters.
 */
const isValidPremiumLineFreight = (yuan: number) =>
  Number.isInteger(yuan) && yuan >= PREMIUM_LINE_FREIGHT_MIN && yuan <= PREMIUM_LINE_FREIGHT_MAX

/**
 * Each condition is true when there is something to complain about. Freights are optional, as
 * `every` is true for an empty list.
 */
export const SIGNUP_RULES: Rule<SignupForm>[] = [
  [({ phone }) => !phone, '请输入手机号'],
  [({ phone }) => !/^1\d{10}$/.test(phone), '请输入正确的手机号格式'],
  [({ routes }) => !routes.size, '请选择活动路线'],
  [form => !Object.values(freightsOf(form)).every(isValidPremiumLineFreight), '请输入合理区间100-10000'],
]

/** Without what was filled in under the other identity. */
export function toSignupRequest(form: SignupForm): PremiumLineSignupRequest {
  // The routes go out in the order of ticking, including those without a freight.
  const { identity, phone, truckLengths, truckTypes, cargoTypes, shipDates } = form
  return {
    userType: IDENTITIES[identity].userType,
    phone,
    selectedRoutes: [...form.routes.keys()],
    expectedFreight: freightsOf(form),
    agreementAccepted: form.agreed,
    ...(identity === 'driver'
      ? { truckLengths, truckTypes }
      : {
          companyName: form.companyName.trim() || undefined,
          cargoTypes,
          shipFreq: form.frequency[0],
          shipDates,
        }),
  }
}
