/*
 * Makes the labelled rows and the note that show what a guarantee costs. feeRows takes the charge
 * from chargeOf and builds a row only where the plan or shipment has something to show, while the
 * fee row is always built.
 */
import { Big } from 'big.js'
import type { GuaranteeRate } from '@/api/guarantee/guarantee'
import { shownRows, type Info } from '@/components/card/info'
import { yuan } from '@/utils/figures'
import { chargeOf } from '../entity'
import type { InsuredShipment } from '../offer'
import type { Plan } from '../plan'

const UNPRICED = '--'

function rateText(rate?: GuaranteeRate) {
  if (!rate) return UNPRICED
  const { policyRate } = rate
  // The rate counts per ten thousand, so 3 reads as 0.03%（万分之3）.
  return policyRate ? `${Big(policyRate).div(100).round(6).toFixed()}%（万分之${policyRate}）` : '0%'
}

export function feeRows(
  plan: Plan,
  rate: GuaranteeRate | undefined,
  shipment: InsuredShipment,
  unit = '车',
): Info[] {
  const { byValue, byQuota, isDrivers } = plan
  const { goodsName, totalQuantity } = shipment
  const charge = chargeOf(plan, rate)
  // Drivers' plans, a missing quota and 0 all give something falsy, so there is no value row. A
  // quota of 50 reads 500000元.
  const quota = !isDrivers && Number(byQuota?.quota)
  return shownRows([
    goodsName && { label: '货物名称', value: goodsName },
    goodsName && totalQuantity && { label: '货物总量', value: `${totalQuantity}${unit}` },
    byValue && { label: '保障服务费率', value: rateText(rate) },
    quota && { label: '预计货值', value: `${Big(quota).times(10_000).toFixed(0)}元` },
    {
      label: byValue ? '单车货物保障服务金额约' : '保障服务费约',
      value: yuan(charge, { decimals: undefined, missing: UNPRICED }),
      isStrong: charge !== undefined,
    },
  ]).map(row => ({ ...row, label: `${row.label}：` }))
}

export function feeNote({ minPremium, estimatePremium }: GuaranteeRate = {}) {
  // Compared as numbers, so '20' and '20.00' match. A minimum of 0 or none isn't mentioned.
  const isLeast = Number(minPremium) > 0 && Number(minPremium) === Number(estimatePremium)
  return isLeast ? `单车最低保障服务费${minPremium}元，以实际运输为准` : '以实际运输为准'
}
