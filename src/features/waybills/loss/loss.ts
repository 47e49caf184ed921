// What got lost between loading and unloading (亏吨).
import { Big } from 'big.js'
import type { LossDeductible } from '@/api/pricing/settlement-types'
import { decimalOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'

type Weight = number | string | null | undefined

/**
 * The difference, in the unit of the weights, and below zero when more was unloaded. There is none before the
 * unloading, and no share of a load that isn't known.
 */
export function lossBetween(loaded: Weight, unloaded: Weight): { difference?: Big; perMille?: Big } {
  const [load = Big(0), unload] = [decimalOf(loaded), decimalOf(unloaded)]
  if (!unload) return {}
  const difference = load.minus(unload)
  return { difference, perMille: load.gt(0) ? difference.times(1000).div(load).round(2) : undefined }
}

/** What may get lost without a deduction. `perVehicle` is the screen's own word for kilograms a vehicle. */
export function allowanceText(
  waybill: LossDeductible & { deductibleRule?: LossDeductible },
  perVehicle: string,
) {
  const type = asText(waybill.deductibleType ?? waybill.deductibleRule?.deductibleType)
  const value = asText(waybill.deductibleValue ?? waybill.deductibleRule?.deductibleValue)
  if (!type) return '未设置亏吨免赔'
  if (isSameCode(type, 0)) return '不扣款'
  return value + (isSameCode(type, 1) ? '‰' : perVehicle)
}
