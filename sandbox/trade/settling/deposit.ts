import { Big } from 'big.js'
import type { ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import { amountOf } from '../prices'

/** Per cent of the freight. */
export const FREEZE_RATIO = 5

export const shareOf = (unitPrice: number | string, quantity: number) =>
  Big(amountOf(unitPrice, quantity)).times(FREEZE_RATIO).div(100).round(2).toNumber()

/** How much of the deposit a shipment freezes, in yuan. */
export const coverOf = ({ settlementInfo, goodsItemInfo }: ShipmentPayload) =>
  shareOf(settlementInfo.unitPrice || 0, goodsItemInfo.pricingTotalQuantity)
