import type { checkCompanyCanBuyService } from '../../../src/api/guarantee/guarantee'
import type { queryGuaranteeRegistration } from '../../../src/api/guarantee/guarantee-registrations'
import { ok } from '../../answer'
import { area } from '../../area'
import { findSource, trade } from '../../trade/book'

/** The cargo guarantee that a goods source was published with. Only its own company is told of it. */
const registrations = area()

registrations.on<typeof queryGuaranteeRegistration>(
  '/gateway/ims/guaranteeRegistration/queryRegistration',
  ({ of, user, body }) => {
    const bought = findSource(of(trade), user, body.filterModel?.batchNumber)?.shipment.insuranceEntity
    if (bought?.buyGuarantee !== '1') return ok([])
    const { companyName } = user.company!
    return ok([
      {
        insuranceBrokerName: '安澜财产保险',
        buyerType: '10',
        buyerName: companyName,
        insuredName: companyName,
        guaranteeType: bought.guaranteeType,
        quantityUnits: '10',
        unitValue: Number(bought.unitValue),
        guaranteeRate: Number(bought.unitServiceFee),
        anticipateServiceCharge: Number(bought.anticipateServiceCharge),
      },
    ])
  },
)

/** Every company may buy the ordinary product. */
registrations.on<typeof checkCompanyCanBuyService>(
  '/gateway/ims/guaranteeRegistration/checkRegistration',
  () => ok([{ status: '1', availableProducts: [{ productId: '1600000000000000002', insurerChannel: '1' }] }]),
)

export default registrations
