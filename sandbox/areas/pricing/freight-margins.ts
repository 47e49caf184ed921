import type { queryDifferRate, queryFreightDiffRateAlert } from '../../../src/api/pricing/freight-margins'
import { ok } from '../../answer'
import { area } from '../../area'

/** The platform's margin on freights, in per cent. */
const margin = { defaultRate: 6.5, lightTruckRate: 8, shortPourRate: 5, shortPourMileage: 50 }

const margins = area()

margins.on<typeof queryDifferRate>(
  '/gateway/platform/platformFreightDiffRateConfig/getFreightDifferRate',
  ({ text }) => {
    const isShort = Number(text('transportMileage')) < margin.shortPourMileage
    return ok([{ diffRate: isShort ? margin.shortPourRate : margin.defaultRate }])
  },
)

margins.on<typeof queryFreightDiffRateAlert>('S /freight-diff-rate-alert/query', () =>
  ok({
    isRegionalCompany: '20',
    isOpenDiffRateSwitch: '10',
    isNetworkFreightCompany: '20',
    hasCustomerCostDiffRate: '20',
    ...margin,
  }),
)

export default margins
