// Whoever ships "30 vehicles" of 30 tonnes has most likely typed the weight as the quantity, and confirms that they haven't.
import type { GoodsItemInfo, QuantityCheckSnapshot, SettlementInfo } from '@/api/shipment/shipment-types'
import { PriceDifferenceType, PricingUnit } from '@/configs/trade-codes'
import type { MessageTextPart } from '@/store/global-message'
import { numberOf } from '@/utils/figures'

type Goods = Pick<
  GoodsItemInfo,
  | 'pricingUnit'
  | 'pricingTotalQuantity'
  | 'goodsTotalWeight'
  | 'goodsTotalVolume'
  | '_quantityCheckConfirmedSnapshot'
>

/**
 * A 0 becomes null as well, so a measure of 0 and one that isn't filled in compare alike.
 */
const toQuantityNumber = (value: unknown) => numberOf(value) || null

/**
 * Used both to look for doubt and to record a confirmation, so the two compare figures converted
 * in the same way. A missing quantity is 0 while missing measures are null, and so they never
 * match each other.
 */
export const snapshotQuantityCheck = (goods: Goods): QuantityCheckSnapshot => ({
  pricingUnit: goods.pricingUnit,
  pricingTotalQuantity: toQuantityNumber(goods.pricingTotalQuantity) ?? 0,
  goodsTotalWeight: toQuantityNumber(goods.goodsTotalWeight),
  goodsTotalVolume: toQuantityNumber(goods.goodsTotalVolume),
})

export function needsQuantityCheck(goods: Goods) {
  const { pricingTotalQuantity: quantity, goodsTotalWeight, goodsTotalVolume } = snapshotQuantityCheck(goods)
  if (goods.pricingUnit !== PricingUnit.VEHICLE) return false
  return quantity > 0 && [goodsTotalWeight, goodsTotalVolume].includes(quantity)
}

/**
 * A null or absent snapshot spreads to an empty object. It then fails on pricingTotalQuantity,
 * which is a number in the new snapshot and undefined here. The comparison is strict, so a change
 * to any of the four fields voids the confirmation.
 */
function isQuantityCheckConfirmed(goods: Goods) {
  const confirmed: Record<string, unknown> = { ...goods._quantityCheckConfirmedSnapshot }
  return Object.entries(snapshotQuantityCheck(goods)).every(([key, value]) => confirmed[key] === value)
}

export const isQuantityInDoubt = (goods: Goods) =>
  needsQuantityCheck(goods) && !isQuantityCheckConfirmed(goods)

export function buildQuantityCheckPrompt(
  { pricingTotalQuantity, pricingUnit }: Goods,
  {
    unitPrice,
    priceUnit,
    priceDifferenceType,
  }: Pick<SettlementInfo, 'unitPrice' | 'priceUnit' | 'priceDifferenceType'>,
): MessageTextPart[] {
  const price = [
    { text: `，单价（${priceDifferenceType === PriceDifferenceType.EXCLUSIVE ? '不含差价' : '含差价'}）` },
    { text: `${Number(unitPrice)}元/车`, highlight: true },
  ]
  // The price appears only when its unit is that of the goods. An empty or unreadable one fails
  // the comparison with 0 and is left out.
  return [
    { text: '您即将提交' },
    { text: `${pricingTotalQuantity}车`, highlight: true },
    { text: '货物' },
    ...(Number(unitPrice) > 0 && priceUnit === pricingUnit ? price : []),
    { text: '，若开票，结算单位为“车”', highlight: true },
  ]
}
