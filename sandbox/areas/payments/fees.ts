import type { fundFeeConfigList } from '../../../src/api/payments/payments'
import { ok } from '../../answer'
import { area } from '../../area'

const ENTRUST_FEE = '10'
const PACKAGES = [
  { id: '1', totalPrice: 450, quantity: 1000, unitType: '10' },
  { id: '2', totalPrice: 2000, quantity: 5000, unitType: '10' },
]

/** What the platform takes for its services. */
const fees = area()

fees.on<typeof fundFeeConfigList>('S /fund-fee-config/list', ({ text, outsideUrl }) =>
  ok(
    text('feeType') === ENTRUST_FEE
      ? [
          {
            unitPrice: 0.5,
            unitType: '10',
            detailList: PACKAGES,
            mobileRightsUrl: `${outsideUrl}/assets/shipper/images/qyzx.png`,
          },
        ]
      : [],
  ),
)

export default fees
