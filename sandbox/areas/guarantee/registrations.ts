/*
 * Tells of the guarantee bought with a goods source, and sells one for a waybill. The query reads
 * the insuranceEntity of the source's shipment, while a purchase is written into the waybill's
 * freight. Both work on the trade book and keep no state here.
 */
import type {
  queryGuaranteeRegistration,
  saveGuaranteeRegistration,
} from '../../../src/api/guarantee/guarantee-registrations'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { findSource, ownWaybill, trade } from '../../trade/book'
import { policyRateOf, premiumOf } from '../../trade/waybills/guarantees'
import { requireStatus } from '../../trade/waybills/waybills'

/** The cargo guarantees that have been bought. Only their own company is told of them. */
const registrations = area()

registrations.on<typeof queryGuaranteeRegistration>(
  '/gateway/ims/guaranteeRegistration/queryRegistration',
  ({ of, user, body }) => {
    const bought = findSource(of(trade), user, body.filterModel?.batchNumber)?.shipment.insuranceEntity
    // Covers a source that isn't found, one without insurance data and one that declined: the
    // answer is then an empty list, not a failure.
    if (bought?.buyGuarantee !== '1') return ok([])
    const { companyName } = user.company!
    // An empty, zero or unreadable value becomes undefined through `||`. The insured's name falls
    // back on the company only if it is missing, not if it is empty.
    return ok([
      {
        insuranceBrokerName: '安澜财产保险',
        productId: bought.productId,
        buyerType: bought.buyerType,
        buyerName: companyName,
        insuredName: bought.insuredName ?? companyName,
        guaranteeType: bought.guaranteeType,
        coverageLevel: bought.coverageLevel,
        quantityUnits: '30',
        unitValue: Number(bought.unitValue) || undefined,
        quota: Number(bought.quota) || undefined,
        guaranteeRate: policyRateOf(bought.coverageLevel),
        anticipateServiceCharge: premiumOf(bought),
      },
    ])
  },
)

registrations.on<typeof saveGuaranteeRegistration>(
  '/gateway/ims/guaranteeRegistration/goodsGuaranteeRegistration',
  'anybody',
  call => {
    const { body } = call
    // All checks come before the two writes at the end, so a refused purchase leaves the waybill
    // as it was.
    const waybill = ownWaybill(call, body.bizId)
    const { freight } = waybill
    requireStatus(waybill, ['created'], '购买货物保障服务')
    if (freight.guaranteeScene) return fail('当前运单已购买货物保障服务')
    if (body.goodsId !== waybill.sourceId) return fail('货源与运单不符')
    // One of the two is enough.
    if (!body.unitValue && !body.quota) return fail('保障金额不能为空')
    // This mark blocks a second purchase above and makes the check in the offers answer status
    // '2'.
    freight.guaranteeScene = '40'
    freight.guaranteeFee = String(premiumOf(body))
    return ok(true)
  },
)

export default registrations
