import type { pricingTypeConfig } from '../../../src/api/pricing/pricing'
import { ok } from '../../answer'
import { area } from '../../area'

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

const pricing = area({ tables: { dictionaries: { pvx_pricing_unit: pricingTypes } } })

pricing.on<typeof pricingTypeConfig>('S /pricingTypeConfig/query-pricing-type-config', () =>
  ok(
    Object.entries(pricingTypes).map(([pricingType, pricingTypeName]) => ({
      pricingType,
      pricingTypeName,
      perFixName: `元/${pricingTypeName}`,
      enableStatus: '10',
    })),
  ),
)

export default pricing
