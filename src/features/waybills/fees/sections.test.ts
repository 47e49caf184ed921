/*
 * Checks the fee sections of a waybill: which fees enter a total, with what sign and rounding, and
 * how the lines are named and ordered. Sections are reduced to texts of label and amount, so one
 * comparison covers wording and order. Some details go through both the waybill's own sections and
 * the shipper's, to show where the two agree and where they part.
 */
import { expect, test } from 'vitest'
import type { WaybillFeeItem } from '@/api/waybills/tms/fees'
import { calculationOf } from './fee-texts'
import {
  buildShipperPayableSection,
  buildShipperReceivableSection,
  buildWaybillPayableSection,
  buildWaybillReceivableSection,
  type FeeSummarySection,
} from './sections'

/**
 * The side is a number here while CostType holds texts; isOfSide compares them as text.
 */
const fee = (feeType: number) => (feeItemCode: string, finalEffAmt: number, more?: WaybillFeeItem) => ({
  feeItemCode,
  feeType,
  finalEffAmt,
  ...more,
})
const receivable = fee(100)
const payable = fee(200)
/**
 * pickDisplayFeeItems passes over the empty feeDetl and takes the first list that has items.
 */
const detailOf = (...items: WaybillFeeItem[]) => ({ feeDetl: [], tmsWaybillFeeItemBOList: items })
/**
 * Every configuration has BACK down as an expense, so a receivable fee of that code is subtracted.
 */
const configOf = (...codes: string[]) => ({ codes: new Set(codes), directions: new Map([['BACK', '20']]) })
const linesOf = ({ rows }: FeeSummarySection) => rows.map(row => `${row.label} ${row.amountText}`)

// 1000 - 100 is 900, as customerReward isn't configured. Twice 0.125 is 13 + 13 cents, where
// rounding only the sum would give 25. For 1 less 0.125, Math.round takes -12.5 up to -12, which
// leaves 88 cents.
test.each([
  [
    'only what is configured, an expense subtracted',
    '900元',
    [
      receivable('receivableFreight', 1000),
      receivable('Z1', 100, { costDirection: 20 }),
      receivable('customerReward', 50),
    ],
  ],
  ['the company’s direction before the fee’s own', '-5元', [receivable('BACK', 5, { costDirection: 10 })]],
  ['whole cents of each', '0.26元', [receivable('Z1', 0.125), receivable('Z2', 0.125)]],
  ['half a cent upward', '0.88元', [receivable('Z1', 1), receivable('BACK', 0.125)]],
  ['nothing of the other side', '0元', [payable('Z1', 7)]],
])('a total counts %s', (_, total, items) => {
  // Z1, Z2 and BACK are no fixed codes, so they count through receivableCustomFee.
  const config = configOf('receivableFreight', 'receivableCustomFee')
  expect(buildWaybillReceivableSection(detailOf(...items), config).totalText).toBe(total)
})

test('a total is nothing without configured fees, and unknown without the configuration', () => {
  const detail = detailOf(receivable('receivableFreight', 1000))
  expect(buildWaybillReceivableSection(detail, configOf()).totalText).toBe('0元')
  expect(buildWaybillReceivableSection(detail).totalText).toBe('--')
})

test('a freight under another code is listed once, in its place', () => {
  const detail = detailOf(
    receivable('Z1', 8.1, { feeItemName: '吊装费' }),
    receivable('a10', 1200, { settMtd: 20 }),
  )
  // feeKeyOf finds a10 as the alias A10, so the fee takes the freight's name and comes first,
  // though the detail has it second.
  const lines = ['应收运费 1200元', '吊装费 8.1元', '应收结算方式 月结']
  expect(linesOf(buildWaybillReceivableSection(detail))).toEqual(lines)
  expect(linesOf(buildShipperReceivableSection(detail))).toEqual(lines)
})

test('the driver’s freight is the carrier’s to pay, not the shipper’s', () => {
  const detail = detailOf(payable('payableDriverFreight', 900))
  const config = configOf('payableDriverFreight')
  const own = buildWaybillPayableSection(detail, config)
  // The configuration is the same as above, so the 0 comes from the section and not from a missing
  // code.
  const others = buildShipperPayableSection(detail, config)
  expect([...linesOf(own), own.totalText]).toEqual(['应付司机运费 900元', '应付司机结算方式 -', '900元'])
  expect(others.totalText).toBe('0元')
})

test('a fee explains its formula, unless it was typed', () => {
  const item = payable('Z1', 60, { calcFormula: 'UNLOADING_WEIGHT x 2', chrgName: '卸车', delFlag: 1 })
  expect(calculationOf(item)?.map(row => row.value)).toEqual([
    '卸车(已删除)',
    '公式计算',
    '卸货重量 × 2',
    '60元',
  ])
  expect(calculationOf({ ...item, manualFlag: '1' })).toBeUndefined()
})
