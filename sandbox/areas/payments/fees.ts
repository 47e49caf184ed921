import type { fundFeeConfigList } from '../../../src/api/payments/payments'
import { ok } from '../../answer'
import { area } from '../../area'

const ENTRUST_FEE = '10'

/** What the platform takes for its services. */
const fees = area()

fees.on<typeof fundFeeConfigList>('S /fund-fee-config/list', ({ text, outsideUrl }) =>
  ok(
    text('feeType') === ENTRUST_FEE
      ? [{ unitPrice: 0.5, mobileRightsUrl: `${outsideUrl}/assets/shipper/qyzx.png` }]
      : [],
  ),
)

export default fees
