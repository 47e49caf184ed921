import { usePriceTypeStore } from '@/store/price-type'
import { asText } from '@/utils/text'

type PricingType = number | string | undefined

export const loadPriceTypeList = () => usePriceTypeStore().fetchPriceTypeList()

export const hasPriceTypes = () => usePriceTypeStore().priceTypeList.length > 0

/** Among those that have been loaded. */
export const findPriceType = (type: PricingType) => usePriceTypeStore().getPriceTypeByType(type)

const loadPriceTypeItem = (type: PricingType) => usePriceTypeStore().getPriceTypeItemByType(type)

/** The unit, such as "车" or "吨". */
export const loadPriceTypeName = (type: PricingType) => usePriceTypeStore().getPriceTypeNameByType(type)

/** What stands behind a price, such as "元/吨"; '' until the types have been loaded. */
export function getPriceUnitSuffix(type: PricingType) {
  const item = findPriceType(type)
  return item?.perFixName || (item?.pricingTypeName ? `元/${item.pricingTypeName}` : '')
}

const QUANTITY_SOURCES: Partial<Record<string, 'weight' | 'fixed' | 'entered'>> = {
  '10': 'weight',
  '20': 'fixed',
  '30': 'entered',
}

/** How a load is counted in a pricing unit. `source` is missing when the unit isn't known. */
export async function loadQuantityRule(type: PricingType) {
  const item = await loadPriceTypeItem(type)
  return {
    unit: item?.pricingTypeName ?? '',
    source: QUANTITY_SOURCES[asText(item?.quantityValueMethod)],
    fixedQuantity: Number(item?.fixedValue ?? item?.quantityFixedValue ?? item?.quantityValue) || 1,
  }
}

export type QuantityRule = Awaited<ReturnType<typeof loadQuantityRule>>
