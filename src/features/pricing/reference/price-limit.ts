import { queryPriceLimitRange, type PricedShipment } from '@/api/pricing/pricing'
import { numberOf } from '@/utils/figures'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText } from '@/utils/text'
import { loadPricePolicy } from './policy'

/** In yuan, without tax or price difference. 0 is no limit on that side. */
export interface PriceLimit {
  minPrice: number
  maxPrice: number
}

export const EMPTY_PRICE_LIMIT_RANGE: PriceLimit = { minPrice: 0, maxPrice: 0 }
const FOR_DRIVERS = 10

/** Goods for carriers can't be priced without a vehicle. */
export function isPriceLimitQueryComplete(query: PricedShipment) {
  const { shipperId, sourceProvince, sourceCity, destProvince, destCity, goodsType } = query
  const hasVehicle = query.vehicleTypeLengthList?.some(
    ({ vehicleTypeCode, vehicleLength }) => asText(vehicleTypeCode) && Number(vehicleLength) > 0,
  )
  return (
    [shipperId, sourceProvince, sourceCity, destProvince, destCity, goodsType].every(asText) &&
    query.transportMileage > 0 &&
    (query.deliveryMode === FOR_DRIVERS || Boolean(hasVehicle))
  )
}

/** Rejects when it can't be told. */
export async function fetchPriceLimit(query: PricedShipment | undefined): Promise<PriceLimit> {
  const applies = query && isPriceLimitQueryComplete(query) && (await loadPricePolicy()).priceLimitEnabled
  if (!applies) return EMPTY_PRICE_LIMIT_RANGE
  const { model } = await queryPriceLimitRange(query)
  return { minPrice: numberOf(model?.lowerLimit) ?? 0, maxPrice: numberOf(model?.upperLimit) ?? 0 }
}

const RULES: Rule<PriceLimit & { price: number }>[] = [
  [({ price, minPrice }) => price < minPrice, '您的出价过低,找车困难,请提高价格'],
  [({ price, maxPrice }) => maxPrice && price > maxPrice, '请重新填写合理运费'],
]

/** The complaint about a price without tax or price difference; undefined when it is within the limit. */
export const validatePrice = (price: number, limit: PriceLimit) => firstComplaint(RULES, { ...limit, price })
