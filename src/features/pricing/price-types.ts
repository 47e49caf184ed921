import { usePriceTypeStore } from '@/store/price-type'

type PricingType = number | string | undefined

export const loadPriceTypeList = () => usePriceTypeStore().fetchPriceTypeList()

/** Among those that have been loaded. */
export const findPriceType = (type: PricingType) => usePriceTypeStore().getPriceTypeByType(type)

export const loadPriceTypeItem = (type: PricingType) => usePriceTypeStore().getPriceTypeItemByType(type)

/** The unit, such as "车" or "吨". */
export const loadPriceTypeName = (type: PricingType) => usePriceTypeStore().getPriceTypeNameByType(type)

/** What stands behind a price, such as "元/吨"; '' until the types have been loaded. */
export function getPriceUnitSuffix(type: PricingType) {
  const item = findPriceType(type)
  return item?.perFixName || (item?.pricingTypeName ? `元/${item.pricingTypeName}` : '')
}
