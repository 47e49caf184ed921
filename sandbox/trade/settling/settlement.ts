// What a waybill comes to. Lists, details, confirmations and payments all take their sums from here.
import { Big } from 'big.js'
import { agreedFreight, bothPrices, partsOf, weightIn, withMargin } from '../prices'
import type { Decisions, Freight, Waybill } from '../records'
import { weighedAt } from '../waybills/waybills'

/** Net kilograms; missing before the weighing. */
export interface NetWeights {
  load?: number
  unload?: number
}

const ZERO = Big(0)
const smaller = (one: Big, other: Big) => (one.lt(other) ? one : other)
const sum = (amounts: Big[]) => amounts.reduce((total, amount) => total.plus(amount), ZERO)

/** By the codes of the dictionary "settlement_weight". With any other the agreed quantity counts. */
const SETTLED_WEIGHTS: Partial<Record<string, (load: number, unload: number) => number>> = {
  A00103: load => load,
  A00104: (_, unload) => unload,
  A00108: Math.max,
  A00109: Math.min,
}

/** The decimal places that each way of rounding keeps. */
const KEPT_PLACES: Record<string, number> = { '1': 0, '2': -1 }

/** In the pricing unit. Until it is unloaded, the load stands for both weights. */
function quantityOf({ unit, quantity, terms }: Freight, { load, unload = load }: NetWeights) {
  const kilogram = weightIn(unit, 1)
  const choose = SETTLED_WEIGHTS[terms.settWeightType]
  return kilogram && choose && load && unload ? Big(choose(load, unload)).times(kilogram) : Big(quantity)
}

function lossDeductionOf({ terms: { lossDeductible: rule } }: Freight, { load, unload }: NetWeights) {
  if (!load || !unload || !Number(rule?.deductibleType)) return ZERO
  const value = Big(rule.deductibleValue || 0)
  const allowed = Number(rule.deductibleType) === 1 ? value.times(load).div(1000) : value
  const tonnes = Big(load).minus(unload).minus(allowed).div(1000)
  return tonnes.gt(0) ? tonnes.times(rule.goodsLostValue || 0).round(2) : ZERO
}

function fixedDeductionOf({ terms: { goodsFixDetCommand: rule } }: Freight, whole: Big) {
  if (rule?.fixDetType === 1) return Big(rule.fixDetAmt || 0)
  return rule?.fixDetType === 2
    ? whole
        .times(rule.fixDetRatio || 0)
        .div(100)
        .round(2)
    : ZERO
}

/** The driver gets `freight`; the platform's margin is a share of what the shipper pays for it. */
function dueFor({ terms }: Freight, freight: Big, fee = ZERO) {
  const paid = withMargin(freight, terms)
  return { freight, margin: paid.minus(freight), total: paid.plus(fee) }
}

/** A guarantee is paid along only with an invoice: without one the money goes to the driver. */
export const guaranteeDueOf = ({ guaranteeFee = '0', terms }: Freight) =>
  Big(terms.invoiceType === 20 ? guaranteeFee : 0)

export const netWeightsOf = (waybill: Waybill): NetWeights => ({
  load: weighedAt(waybill, 'load')?.net,
  unload: weighedAt(waybill, 'unload')?.net,
})

/** As it stands in the book, or on trial with other decisions and weights. A part that isn't due is zero. */
export function settle(
  waybill: Waybill,
  decided: Decisions = waybill.receipt.decisions,
  weights = netWeightsOf(waybill),
) {
  const { freight: agreed } = waybill
  const { terms } = agreed
  const parts = partsOf(waybill)
  const quantity = quantityOf(agreed, weights)
  const whole = quantity.times(bothPrices(agreed.unitPrice, terms).exclusive).round(2)

  const load = parts.includes('load')
    ? smaller(Big(decided.loadFreight ?? terms.advancePayment), whole)
    : ZERO
  const rest = whole.minus(load)
  const held = parts.includes('papers')
    ? smaller(Big(decided.heldFreight ?? terms.receiptAmount), rest)
    : ZERO
  const before = rest.minus(held)

  const loss = Big(decided.lossDeduction ?? lossDeductionOf(agreed, weights))
  const fixed = Big(decided.fixedDeduction ?? fixedDeductionOf(agreed, whole))
  const other = Big(decided.otherDeduction ?? 0)
  const subsidy = Big(decided.subsidy ?? 0)
  const unrounded = before.minus(sum([loss, fixed, other])).plus(subsidy)
  const after = unrounded.round(KEPT_PLACES[decided.rounding ?? terms.zeroRoundingMethod] ?? 2, Big.roundDown)
  const rounding = unrounded.minus(after)
  const guaranteeFee = guaranteeDueOf(agreed)

  const due = {
    load: dueFor(agreed, load),
    arrival: dueFor(agreed, after, guaranteeFee),
    papers: dueFor(agreed, Big(decided.papersFreight ?? held)),
  }
  const all = (field: 'freight' | 'margin' | 'total') => sum(Object.values(due).map(part => part[field]))
  return {
    quantity,
    /** Price times quantity. */
    whole,
    /** What is held back for the papers. */
    held,
    /** The arrival's part before deductions and subsidy, which all fall on it. */
    before,
    deductions: { loss, fixed, other, rounding, total: sum([loss, fixed, other, rounding]) },
    subsidy,
    guaranteeFee,
    ...due,
    freight: all('freight'),
    margin: all('margin'),
    total: all('total'),
  }
}

export type Settlement = ReturnType<typeof settle>

/** What the driver gets and what the shipper pays for it: as agreed while it is under way, then as settled. */
export function freightOf(waybill: Waybill) {
  if (waybill.status !== 'unloaded' && waybill.status !== 'signed') return agreedFreight(waybill)
  const { freight, margin } = settle(waybill)
  return { exclusive: freight.toNumber(), inclusive: freight.plus(margin).toNumber() }
}
