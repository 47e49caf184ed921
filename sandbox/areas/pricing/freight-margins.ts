import type {
  checkShortPourByMileage,
  queryDifferRate,
  queryFreightDiffRateAlert,
} from '../../../src/api/pricing/freight-margins'
import { ok } from '../../answer'
import { area } from '../../area'

/** The platform's margin on freights, in per cent. */
const margin = { defaultRate: 9, lightTruckRate: 9.5, shortPourRate: 10, shortPourMileage: 50 }

/** The platform has set no margin for this company. */
const WITHOUT_MARGIN = '61005'

const isShort = (metres: string) => Number(metres) / 1000 < margin.shortPourMileage

const lightTrucks = {
  H31: '轻型栏板货车',
  H32: '轻型厢式货车',
  H39: '轻型仓栅式货车',
  B31: '轻型栏板半挂车',
  B32: '轻型厢式半挂车',
  Q31: '轻型半挂牵引车',
  Z31: '轻型专项作业车',
}

/** The companies that may not publish short hauls with a special invoice. */
const margins = area({
  seed: () => new Set(['61003']),
  tables: { dictionaries: { light_truck_white_list: lightTrucks } },
})

margins.on<typeof queryDifferRate>(
  '/gateway/platform/platformFreightDiffRateConfig/getFreightDifferRate',
  ({ text }) => {
    if (text('companyId') === WITHOUT_MARGIN) return ok([])
    return ok([{ diffRate: isShort(text('transportMileage')) ? margin.shortPourRate : margin.defaultRate }])
  },
)

margins.on<typeof queryFreightDiffRateAlert>('S /freight-diff-rate-alert/query', ({ text }) => {
  if (text('companyId') === WITHOUT_MARGIN) return ok(null)
  return ok({
    isRegionalCompany: '20',
    isOpenDiffRateSwitch: '10',
    isNetworkFreightCompany: '20',
    hasCustomerCostDiffRate: '20',
    ...margin,
  })
})

margins.on<typeof checkShortPourByMileage>(
  'S /company-config/short-pour-check-by-mileage',
  ({ state, user, text }) =>
    ok(state.has(user.company?.companyId ?? '') && isShort(text('transportMileage'))),
)

/** Takes short hauls from a company: `?company=61001`. */
margins.control('no-short-hauls', ({ state, query }) => void state.add(query.company ?? ''))

export default margins
