// What a cargo guarantee costs, and how a waybill bears it.
import { Big } from 'big.js'
import type { InsuranceEntity } from '../../../src/api/guarantee/insurance-entity'
import type { Freight } from '../records'

export const MIN_PREMIUM = 5
const DRIVER = '20'

/** In 1/10,000; comprehensive cover costs more. */
export const policyRateOf = (coverageLevel?: string) => (coverageLevel === '2' ? 3 : 2)

interface Cover {
  coverageLevel?: string
  unitValue?: string | number
  quota?: string | number
}

/** For one vehicle, in yuan. */
export function premiumOf({ coverageLevel, unitValue, quota }: Cover) {
  const tenThousands = Number(unitValue) ? Big(unitValue!).div(10_000) : Big(quota || 0)
  return Math.max(MIN_PREMIUM, tenThousands.times(policyRateOf(coverageLevel)).round(2).toNumber())
}

/** Each vehicle has a guarantee of its own. One that the driver buys costs the shipper nothing. */
export function guaranteeOfWaybill(
  bought?: InsuranceEntity,
): Pick<Freight, 'guaranteeScene' | 'guaranteeFee'> {
  if (bought?.buyGuarantee !== '1') return {}
  return bought.buyerType === DRIVER
    ? { guaranteeScene: '20' }
    : { guaranteeScene: '10', guaranteeFee: String(premiumOf(bought)) }
}
