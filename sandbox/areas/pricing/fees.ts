/*
 * Answers what the platform charges: a service fee by type, the margin for a mileage, and the
 * settings behind that margin. Both margin routes read one record, so a changed rate reaches both.
 * Nothing is stored between calls.
 */
import { ok } from '../../answer'
import { area } from '../../area'

/**
 * The one fee type that has a row, with a unit price of 0.5. Other types get an empty list, not a
 * failure.
 */
const ENTRUST_FEE = '10'

/** The platform's margin on freights, in per cent. */
const margin = { defaultRate: 6.5, lightTruckRate: 8, shortPourRate: 5, shortPourMileage: 50 }

/** What the platform takes for its services. */
export default area({
  seed: () => ({}),
  signedIn: {
    'S /fund-fee-config/list': ({ text, outsideUrl }) =>
      ok(
        text('feeType') === ENTRUST_FEE
          ? [{ unitPrice: 0.5, mobileRightsUrl: `${outsideUrl}/assets/shipper/qyzx.png` }]
          : [],
      ),

    '/gateway/platform/platformFreightDiffRateConfig/getFreightDifferRate': ({ text }) => {
      const isShort = Number(text('transportMileage')) < margin.shortPourMileage
      return ok([{ diffRate: isShort ? margin.shortPourRate : margin.defaultRate }])
    },

    'S /freight-diff-rate-alert/query': () =>
      ok({
        isRegionalCompany: '20',
        isOpenDiffRateSwitch: '10',
        isNetworkFreightCompany: '20',
        hasCustomerCostDiffRate: '20',
        ...margin,
      }),
  },
})
