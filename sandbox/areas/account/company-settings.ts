/*
 * Serves the settings of the user's company from one map of company id to key and value. It starts
 * empty, so the queries answer with their fallbacks until the control has set something. Values
 * are texts, as they come from the control's query.
 */
import type {
  getCompanyConfig,
  getCompanyZeroRoundingMethodAPI,
  listCompanyConfigByKeys,
} from '../../../src/api/account/company-settings'
import { fail, ok } from '../../answer'
import { area } from '../../area'

/** What the platform's operators have set for each company. */
const settings = area({ seed: () => new Map<string, Record<string, string>>() })

settings.on<typeof listCompanyConfigByKeys>(
  '/gateway/pvx-user/company/list-by-companyId-and-configKeys',
  ({ state, user, body }) => {
    if (user.company?.companyId !== body.companyId) return fail('无权查看该企业的配置')
    const all = state.get(body.companyId) ?? {}
    // A key that was never set stays in the answer with the value undefined.
    return ok(Object.fromEntries(body.configKeys.map(key => [key, all[key]])))
  },
)

settings.on<typeof getCompanyZeroRoundingMethodAPI>(
  'S /company/get-company-zero-rounding-method',
  ({ state, user }) => ok({ value: state.get(user.company?.companyId ?? '')?.zeroRoundingMethods ?? '' }),
)

/** Instalments are offered unless `partPay` is set otherwise. */
settings.on<typeof getCompanyConfig>('S /company/get-company-config', ({ state, user, body: { field } }) =>
  ok({ value: state.get(user.company?.companyId ?? '')?.[field] ?? (field === 'partPay' ? '1' : '') }),
)

/** `/control/company-setting?isForceOpenGoods=1&goodsEffRange=10` sets them for the demo company. */
settings.control('company-setting', ({ state, query }) => {
  // Merges into what is there: setting `partPay=0` after `isForceOpenGoods=1` keeps both, and a
  // repeated key takes the newer value.
  state.set('61001', { ...state.get('61001'), ...query })
})

export default settings
