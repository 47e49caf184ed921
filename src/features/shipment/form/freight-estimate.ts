import { Big } from 'big.js'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { decimalOf } from '@/utils/figures'

/** Price times quantity in yuan, such as "37.50"; undefined while either is missing. */
export function estimateFreight({ settlementInfo, goodsItemInfo }: PublishFormData) {
  const price = Number(settlementInfo.unitPrice)
  const quantity = goodsItemInfo.pricingTotalQuantity
  const isKnown = [price, quantity].every(factor => Number.isFinite(factor) && factor > 0)
  return isKnown ? Big(price).times(quantity).toFixed(2) : undefined
}

/** What the platform takes for finding the drivers. Without a known price the form keeps what it has. */
export const entrustAmountOf = ({ settlementInfo, goodsItemInfo }: PublishFormData) =>
  decimalOf(settlementInfo.entrustUnitPrice)?.times(goodsItemInfo.pricingTotalQuantity).round(2).toNumber() ??
  settlementInfo.entrustAmount
