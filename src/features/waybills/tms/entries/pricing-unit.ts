import { usePriceTypeStore } from '@/store/price-type'
import { asText, isSameCode } from '@/utils/text'

/** The usual one first. */
const TMS_PRICING_UNIT_NAMES = ['吨', '柜', '车', '方', '节', '公斤', '根', '件']
const TONNE = '10'

/** The code itself, where a TMS waybill can be priced by it. */
export async function usablePricingUnit(wanted?: unknown) {
  const units = await usePriceTypeStore().fetchPriceTypeList()
  const codes = TMS_PRICING_UNIT_NAMES.flatMap(name =>
    units.filter(unit => asText(unit.pricingTypeName) === name).map(unit => asText(unit.pricingType)),
  )
  // Without the list there is no telling that a stored unit is wrong.
  if (!codes.length) return asText(wanted) || TONNE
  return codes.find(code => isSameCode(code, wanted)) ?? codes[0]
}
