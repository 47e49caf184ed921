/*
 * Runs made-up fee entries through the fee builders and compares the text a user would read.
 * `item` and `entry` supply confirmed defaults, so each test spells out just the fields it is
 * about. The card's groups are checked by label and amount, while the detail sheet's trees are
 * first turned by `linesOf` into one list of strings for each section. The expected strings
 * therefore fix the wording, the order and the rounding all at once.
 */
import { expect, test } from 'vitest'
import type { FeeEntry, FeeItem } from '@/api/receiving/waybill-info'
import type { FeeDetailNode } from '@/features/receiving/fees/fee-trees'
import { buildFeeDetail } from './fee-detail'
import { buildFeeDiffSummary, buildFeeGroups, paidFreightView } from './fee-groups'

const LOAD = '10'
const RECEIPT = '20'
const ARRIVAL = '30'
/**
 * `more` is spread last, so it can replace the confirmed status or the amount of 100.
 */
const item = (feeType: string, more?: FeeItem): FeeItem => ({
  feeType,
  feeStatus: '20',
  custPaybTotalAmt: 100,
  ...more,
})
/**
 * The difference total of 9 is needed for a summary between two sides; without it the sides don't
 * count as worked out.
 */
const entry = (userType: string, totalAmt: number, ...feeList: FeeItem[]): FeeEntry => ({
  userType,
  totalAmt,
  diffPriceTotalAmt: 9,
  feeList,
})
/**
 * Goes depth first, a parent before its children, and writes '--' for the empty amount that a node
 * without a figure carries.
 */
const flatten = ({ name, amount, amountExtra, children }: FeeDetailNode): string[] => [
  [name, amount ? `${amount}元` : '--', amountExtra].filter(Boolean).join(' '),
  ...children.flatMap(flatten),
]
const linesOf = (one: FeeEntry, isFullProcess = false) => buildFeeDetail(one, isFullProcess).map(flatten)

// The last case holds two rules: type '99' matches no instalment, and of two arrivals the later
// counts, whose null reads as 0.00.
test.each([
  [[item(ARRIVAL)], ['到付 100.00元'], undefined],
  [
    [item(RECEIPT), item(ARRIVAL), item(LOAD)],
    ['装车付 100.00元', '卸车付 100.00元', '回单付 100.00元'],
    '300.00元',
  ],
  [[item(ARRIVAL), item(RECEIPT, { feeStatus: '10' })], ['到付 100.00元', '回单付 --'], undefined],
  [[item(ARRIVAL), item('99'), item(ARRIVAL, { custPaybTotalAmt: null })], ['到付 0.00元'], undefined],
])(
  'instalments stand in their order, with a sum only of several that are confirmed: %#',
  (items, rows, total) => {
    const [group] = buildFeeGroups([entry('B2', 300, ...items)], false)
    expect(group.rows.map(({ label, amount }) => `${label} ${amount}`)).toEqual(rows)
    expect(group.total).toBe(total)
  },
)

test('both sides show only with an agent for the whole process, and their difference once they are settled', () => {
  const b1 = entry('B1', 100.3, item(ARRIVAL))
  const b2 = entry('B2', 100.1, item(ARRIVAL))
  const summary = (entries: FeeEntry[], isFullProcess = true) =>
    buildFeeDiffSummary(buildFeeGroups(entries, isFullProcess))
      ?.map(({ text }) => text)
      .join('')

  // B1 is passed first, yet B2 is the side chosen when there is no agent.
  expect(buildFeeGroups([b1, b2], false).map(group => group.entry)).toEqual([b2])
  expect(summary([b1, b2])).toBe('费用差价金额：100.10元(费用明细1) − 100.30元(费用明细2) = -0.20元')
  // A second B2 entry moves B1 to third place, and its title in the summary has to move along.
  expect(summary([b1, b2, b2])).toContain('100.30元(费用明细3)')
  expect(summary([b1, b2], false)).toBeUndefined()
  expect(summary([b1, entry('B2', 1, item(ARRIVAL, { feeStatus: '10' }))])).toBeUndefined()
  expect(summary([b1, { ...b2, diffPriceTotalAmt: null }])).toBeUndefined()
})

test("the arrival's part is broken down, whichever sign its deductions come with", () => {
  // Mixed signs and a string on purpose: 49.9 + 0 + 0.1 = 50, and 1000 - 50 + 20 = 970. `othDet`
  // is left out and gets no line, while the zero `fixDet` does.
  const figures = { freight: 1000, freightAfterDeduct: 970, kuiTonsDet: -49.9, fixDet: 0, roundAmt: '0.1' }
  const arrival = item(ARRIVAL, { ...figures, subsFrtfee: 20, diffPrice: 95.93, premiumAmount: 24 })
  expect(linesOf(entry('B2', 1, arrival))).toEqual([
    [
      '到付 100.00元',
      '到付运费 970.00元 1000.00-50.00+20.00',
      '运费（扣补前） 1000.00元',
      '扣款金额小计 -50.00元',
      '亏吨扣款 -49.90元',
      '固定扣款 0.00元',
      '抹零金额 -0.10元',
      '补贴运费 20.00元',
      '差价金额 95.93元',
      '货物保障服务费 24.00元',
    ],
  ])
})

test('what is not confirmed shows no figure and has no sum', () => {
  // The loading item turns this arrival into an unloading. Its `deductAmount` has no single
  // deductions behind it, so no subtotal line is expected.
  const pending = item(ARRIVAL, { feeStatus: '10', freight: 1000, deductAmount: 5 })
  expect(linesOf(entry('B2', 200, item(LOAD), pending))).toEqual([
    ['装车确认 100.00元', '装车付运费 100.00元'],
    ['卸车确认 --', '卸车付运费 --', '卸车付运费（扣补前） --'],
  ])
})

test("the agent's customer sees their difference under its own name, and the guarantee only in the sum", () => {
  // The guarantee of 24 has to move from the arrival's section to the sum, because the B1 prefix
  // suppresses it there.
  const arrival = item(ARRIVAL, { diffPrice: 5, premiumAmount: 24 })
  expect(linesOf(entry('B1', 200, arrival, item(RECEIPT)), true).slice(0, 2)).toEqual([
    ['总金额 200.00元', '全流程差价总额 9.00元', '货物保障服务费 24.00元'],
    ['到付 100.00元', '到付运费 100.00元', '全流程差价金额 5.00元'],
  ])
})

test('a coupon is taken off a freight without an invoice', () => {
  const waybill = { waybillId: '1', waybillStatus: '500', freightAmount: 2150.3 }
  expect(paidFreightView(waybill)).toMatchObject({ rows: [{ value: '2150.30元' }], total: undefined })
  expect(paidFreightView({ ...waybill, freightDiscountAmount: 0.1 }).total).toBe('2150.20元')
})
