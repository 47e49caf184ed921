import { Big } from 'big.js'
import type { ShipmentPayload } from '../../src/api/shipment/shipment-payload'
import { KILOGRAM, TONNE } from './codes'
import type { Freight, FreightPart, GoodsSource, Waybill } from './records'

type Terms = Pick<Freight['terms'], 'taxRate' | 'priceDifferenceType'>

/** Of a driver's freight, at most this much is paid in advance. */
export const ADVANCE_SHARE = 0.3

/** A carrier's tax comes on top of the lower price; the platform's margin is a share of the higher one. */
export function bothPrices(price: string, { taxRate, priceDifferenceType }: Terms, isTax = false) {
  const share = Big(taxRate || 0).div(100)
  const factor = isTax ? share.plus(1) : Big(1).minus(share)
  const isInclusive = priceDifferenceType === 20
  const other = (isInclusive === isTax ? Big(price).div(factor) : Big(price).times(factor))
    .round(2)
    .toNumber()
  return isInclusive
    ? { inclusive: Number(price), exclusive: other }
    : { inclusive: other, exclusive: Number(price) }
}

/** Of the source's own price, or of a quote's; undefined while there is none. */
export const pricesOf = ({ shipment }: GoodsSource, price = shipment.settlementInfo.unitPrice?.toString()) =>
  price ? bothPrices(price, shipment.settlementInfo, shipment.publishMainBodyType === '20') : undefined

export const amountOf = (unitPrice: number | string, quantity: number) =>
  Big(unitPrice).times(quantity).round(2).toNumber()

/** What the shipper pays for what the driver gets. Not by the unit price, whose cents are rounded already. */
export const withMargin = (amount: Big | number, { taxRate }: Pick<Terms, 'taxRate'>) =>
  Big(amount)
    .div(Big(1).minus(Big(taxRate || 0).div(100)))
    .round(2)

/** What the driver gets and what the shipper pays for the agreed quantity, before any weighing and deduction. */
export function agreedFreight({ freight: { unitPrice, quantity, terms } }: Waybill) {
  const exclusive = amountOf(bothPrices(unitPrice, terms).exclusive, quantity)
  return { inclusive: withMargin(exclusive, terms).toNumber(), exclusive }
}

/** Sets the unit price that the driver gets, and notes the change. */
export function reprice(waybill: Waybill, exclusive: string, by: string, at = new Date()) {
  const { freight } = waybill
  const from = bothPrices(freight.unitPrice, freight.terms).exclusive
  const { inclusive } = bothPrices(exclusive, { ...freight.terms, priceDifferenceType: 10 })
  freight.unitPrice = freight.terms.priceDifferenceType === 20 ? String(inclusive) : exclusive
  waybill.priceChanges = [...(waybill.priceChanges ?? []), { from, to: Number(exclusive), at, by }]
}

/** A weight in a pricing unit; undefined for a unit that is counted or measured. */
export const weightIn = (unit: string, kilograms: number) =>
  ({ [TONNE]: kilograms / 1000, [KILOGRAM]: kilograms })[unit]

/** So many of the goods: their weight and volume go with the quantity. */
export function portionOf(goods: ShipmentPayload['goodsItemInfo'], quantity: number) {
  const share = <Whole extends number | undefined>(whole: Whole) =>
    whole && Big(whole).times(quantity).div(goods.pricingTotalQuantity).round(4).toNumber()
  return {
    ...goods,
    pricingTotalQuantity: quantity,
    goodsTotalWeight: share(goods.goodsTotalWeight),
    goodsTotalVolume: share(goods.goodsTotalVolume),
  }
}

/** The parts in which its freight is due. With a part after loading it is received in two steps. */
export function partsOf({ freight: { terms } }: Waybill): FreightPart[] {
  const isDue = {
    load: terms.advancePaymentFlag === '0' && Number(terms.advancePayment) > 0,
    arrival: true,
    papers: terms.receiptPaymentSwitch === '1' && Number(terms.receiptAmount) > 0,
  }
  return (['load', 'arrival', 'papers'] as const).filter(part => isDue[part])
}
