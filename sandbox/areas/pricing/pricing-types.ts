/*
 * Serves the pricing units both as a dictionary and as a configuration list, from one record, so
 * codes and names agree. A unit added there appears in both.
 */
import type { pricingTypeConfig } from '../../../src/api/pricing/pricing'
import { ok } from '../../answer'
import { area } from '../../area'
import { CONTAINER, KILOGRAM, TONNE, VEHICLE } from '../../trade/codes'

const pricingTypes: Record<string, string> = {
  '10': '吨',
  '20': '柜',
  '30': '车',
  '40': '方',
  '50': '节',
  '60': '公斤',
  '70': '根',
  '80': '件',
  '110': '箱',
}

/** Weighed, or one to a vehicle; all else is counted. */
const QUANTITY_METHODS: Record<string, string> = {
  [TONNE]: '10',
  [KILOGRAM]: '10',
  [CONTAINER]: '20',
  [VEHICLE]: '20',
}

const pricing = area({ tables: { dictionaries: { pvx_pricing_unit: pricingTypes } } })

// A unit that QUANTITY_METHODS doesn't name gets method '30'. The perFixName is built from the
// unit's name: '10' gives '元/吨'.
pricing.on<typeof pricingTypeConfig>('S /pricingTypeConfig/query-pricing-type-config', () =>
  ok(
    Object.entries(pricingTypes).map(([pricingType, pricingTypeName]) => ({
      pricingType,
      pricingTypeName,
      perFixName: `元/${pricingTypeName}`,
      enableStatus: '10',
      quantityValueMethod: QUANTITY_METHODS[pricingType] ?? '30',
    })),
  ),
)

export default pricing
