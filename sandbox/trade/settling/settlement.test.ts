/*
 * Runs the reckoning of waybill freight and the steps that change it against seeded waybills. A
 * table of cases feeds settle trial weights and decisions, so one waybill covers each rule for
 * weights, losses, deductions, rounding and parts. The tests after it follow a waybill through
 * confirmation, correction, review and payment, and read the sums again after each step. Those
 * steps write to the waybill itself, so their order within a test matters.
 */
import { expect, test } from 'vitest'
import type { Decisions, Freight } from '../records'
import { seedTrade } from '../seed'
import { WAYBILLS, type WaybillName } from '../seed/ids'
import { weighedAt } from '../waybills/waybills'
import { reweigh, spreadOver } from './corrections'
import { amountToPay, recordPayment, requirePayable, requireSameIfPaid } from './payments'
import { answerAsDriver, confirmPart, revokePart } from './receipts'
import { decideReview, handInForReview, stopInvoicing } from './reviews'
import { freightOf, settle, type NetWeights } from './settlement'

/**
 * Seeds for each call, because the tests change the waybill in place. The trade comes along since
 * confirming a receipt needs both.
 */
function seeded(name: WaybillName) {
  const trade = seedTrade()
  return { trade, waybill: trade.waybills.find(({ id }) => id === WAYBILLS[name])! }
}

/**
 * What a case leaves out takes the test's defaults: no decisions, 32,000 kg loaded and 31,500 kg
 * unloaded.
 */
type Case = { terms?: Partial<Freight['terms']>; unit?: string; decided?: Decisions; weights?: NetWeights }

/**
 * Type 2 allows 200 kg outright: of the 500 kg lost 300 count, which costs 120 yuan. Type 0
 * switches the deduction off, whatever the other fields say.
 */
const lossOf = (deductibleType: '0' | '2') => ({
  deductibleType,
  deductibleValue: '200',
  goodsLostValue: '400',
})
/**
 * Type 1 takes 15 yuan. Type 2 takes 1.5 % of the whole 2205 yuan, before the loss is deducted:
 * 33.075, rounded up to 33.08.
 */
const fixed = (fixDetType: 1 | 2) => ({
  goodsFixDetCommand: {
    fixDetType,
    fixDetAmt: '15',
    fixDetRatio: '1.5',
    fixDetReasonType: '',
    fixDetReasonRemark: '',
  },
})
/**
 * Splits 2205 yuan into 500, 1605 and 100. Deductions fall on the middle part alone, hence 1443.4
 * after a loss of 161.6. The margin is rounded for each part, so a total can differ by a fen from
 * one reckoned on the sum.
 */
const IN_THREE = {
  advancePaymentFlag: '0',
  advancePayment: '500',
  receiptPaymentSwitch: '1',
  receiptAmount: '100',
} as const

// 70 yuan a tonne at a margin of 9 %; 3 ‰ may get lost, more costs 400 a tonne; 32 t loaded and 31.5 t unloaded.
// prettier-ignore
test.each<[string, Case, freights: number[], total: number]>([
  ['404 kg beyond the allowance', {}, [0, 2043.4, 0], 2245.49],
  ['a loss within the allowance', { weights: { load: 32_000, unload: 31_904 } }, [0, 2233.28, 0], 2454.15],
  ['a gain', { weights: { load: 32_000, unload: 32_100 } }, [0, 2247, 0], 2469.23],
  ['not yet unloaded', { weights: { load: 30_000 } }, [0, 2100, 0], 2307.69],
  ['an allowance in kg', { terms: { lossDeductible: lossOf('2') } }, [0, 2085, 0], 2291.21],
  ['no rule for losses', { terms: { lossDeductible: lossOf('0') } }, [0, 2205, 0], 2423.08],
  ['by the loading weight', { terms: { settWeightType: 'A00103' } }, [0, 2078.4, 0], 2283.96],
  ['a counted unit', { unit: '30' }, [0, 2078.4, 0], 2283.96],
  ['a price that includes the margin', { terms: { priceDifferenceType: 20 } }, [0, 1844.95, 0], 2027.42],
  ['a fixed amount', { terms: fixed(1) }, [0, 2028.4, 0], 2229.01],
  ['a fixed share, half a fen up', { terms: fixed(2) }, [0, 2010.32, 0], 2209.14],
  ['a waived loss', { decided: { lossDeduction: '0' } }, [0, 2205, 0], 2423.08],
  ['whole yuan, after the rest', { decided: { otherDeduction: '0.1', subsidy: '0.2', rounding: '1' } }, [0, 2043, 0], 2245.05],
  ['whole tens', { terms: { zeroRoundingMethod: '2' } }, [0, 2040, 0], 2241.76],
  ['three parts', { terms: IN_THREE }, [500, 1443.4, 100], 2245.49],
  ['less for the papers', { terms: IN_THREE, decided: { papersFreight: '80' } }, [500, 1443.4, 80], 2223.51],
])('%s', (_, { terms, unit, decided = {}, weights = { load: 32_000, unload: 31_500 } }, freights, total) => {
  const { waybill } = seeded('networkUnloaded')
  // The merge is shallow: a nested rule replaces the seeded one whole, so the helpers above fill
  // in each field that settle reads.
  Object.assign(waybill.freight.terms, terms)
  if (unit) waybill.freight.unit = unit
  const settled = settle(waybill, decided, weights)
  expect([settled.load, settled.arrival, settled.papers].map(({ freight }) => +freight)).toEqual(freights)
  expect(+settled.total).toBe(total)
})

test('a large deduction waits for the driver, and goes with the confirmation', () => {
  const { trade, waybill } = seeded('networkUnloaded')
  const before = amountToPay(waybill)
  // 273 exceeds the free 200 yuan, so the part only waits and the status stays. With the margin it
  // lowers the payment by 273 / 0.91 = 300 yuan.
  confirmPart(trade, waybill, 'arrival', { otherDeduction: '273' }, '赵云川')
  expect(waybill.status).toBe('unloaded')
  answerAsDriver(trade, waybill, true)
  expect([waybill.status, before, amountToPay(waybill)]).toEqual(['signed', 2456.92, 2156.92])
  // Revoking also deletes the decisions made with the arrival, which brings the first sum back.
  revokePart(waybill, 'arrival')
  expect([waybill.status, amountToPay(waybill)]).toEqual(['unloaded', before])
})

test('a correction over several stops gives the corrected sums', () => {
  const { waybill } = seeded('tmsStopsUnloaded')
  // The half kilogram must survive the split over the stops and come back exactly when they are
  // added up.
  reweigh(waybill, ...spreadOver(waybill, 'load', 29_500.5, 45_000))
  expect(weighedAt(waybill, 'load')).toMatchObject({ net: 29_500.5, gross: 45_000, quantity: 29.5005 })
})

test('freight with an invoice is paid only after its review, and then keeps its sum', () => {
  const { waybill } = seeded('networkSigned')
  handInForReview(waybill)
  expect(() => requirePayable(waybill)).toThrow('预审通过后')
  decideReview(waybill, true)
  requirePayable(waybill)
  recordPayment(waybill, 'online', 'paid')

  requireSameIfPaid(waybill, settle(waybill))
  // This correction must leave the paid sum as it is, while the subsidy and the lower weight below
  // would change it and are refused.
  reweigh(waybill, ...spreadOver(waybill, 'load', 31_580))
  expect(() => requireSameIfPaid(waybill, settle(waybill, { subsidy: '20' }))).toThrow('不能修改')
  expect(() => reweigh(waybill, ...spreadOver(waybill, 'load', 31_000))).toThrow('不能修改')
})

test('what is agreed under way is what is settled when as much arrives', () => {
  const { waybill } = seeded('networkUnloaded')
  const settled = settle(waybill, {}, { load: 32_000, unload: 32_000 }).total
  // Set by hand so that freightOf turns from the settled sum to the agreed one.
  waybill.status = 'loaded'
  expect(freightOf(waybill)).toEqual({ exclusive: 2240, inclusive: Number(settled) })
})

test('the guarantee is paid with the freight, but is no part of it', () => {
  const { waybill } = seeded('inPartsUnloaded')
  expect([freightOf(waybill).inclusive, amountToPay(waybill), +settle(waybill).total]).toEqual([
    3439.69, 3464.01, 3464.01,
  ])

  // Without an invoice both the margin and the guarantee of 24.32 yuan fall away, leaving the
  // driver's own freight.
  stopInvoicing(waybill)
  expect([amountToPay(waybill), +settle(waybill).total], 'what the driver is paid').toEqual([
    3130.12, 3130.12,
  ])
})
