/*
 * Follows the fees of a waybill from a blank, edited or resent form to what is sent, shown and
 * complained about. `changeFee` stands in for the user's typing and `mergeFeeTrialResults` for the
 * answer of a trial; both change the form in place, so their order within a test matters. The
 * outcome is then read through `sent`, `formLinesOf` or `feeComplaint`.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import type { WaybillFeeItem } from '@/api/waybills/tms/fees'
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { changeFee, feeOf } from '../../fees/fees'
import { feeBlocksOf } from '../../fees/sent-fees'
import { feesOfEdit, feesOfResend } from '../../fees/stored-fees'
import { mergeFeeTrialResults } from '../fee-trial/trial'
import { formLinesOf } from './fee-lines'
import { feeComplaint } from './fee-rules'
import { newTmsForm, type TmsWaybillForm } from './form'

// A new Pinia for each test keeps store state from leaking into the next one.
beforeEach(() => void setActivePinia(createPinia()))

const COSTS = [
  { costCode: 'F1', costName: '主运费', costType: '100' },
  { costCode: 'Z2', costName: '装卸费', costType: '100' },
  { costCode: 'B1', costName: '保险费', costType: '200' },
]

function blank() {
  const form = newTmsForm()
  form.fees.costItems = COSTS
  return form
}

/**
 * One stored record serves twice: `feesOfEdit` reads the fees from it, and the locks are read from
 * it through `origin`. What goes into `detail` therefore decides what is locked.
 */
function edit(items: WaybillFeeItem[], detail: TmsWaybillDetail = {}) {
  const stored = { ...detail, tmsWaybillFeeItemBOList: items }
  return newTmsForm({ origin: { scene: 'edit', waybillId: 'YD1', stored }, fees: feesOfEdit(stored) })
}

/**
 * `more` is spread last, so it can also override the code and the amounts.
 */
const fee = (feeItemCode: string, amount: number, more?: WaybillFeeItem) => ({
  feeItemCode,
  amount,
  calcAmt: amount,
  ...more,
})
/**
 * Each fee as "code side amount manualFlag", in the order in which it would be sent.
 */
const sent = (form: TmsWaybillForm) =>
  feeBlocksOf(form.fees).tmsWaybillFeeItemBOList.map(
    one => `${one.costCode} ${one.feeType} ${one.feeItemAmount} ${one.manualFlag}`,
  )

// The carrier's freight was cleared by hand and B1 typed, so 9 and 3 are ignored and both go out
// with flag 1. The driver's 7 wasn't marked as typed and has no result, so it is emptied.
test('a trial fills what nobody typed or cleared, and empties what it no longer prices', () => {
  const form = blank()
  changeFee(form.fees, 'payableCarrierFreight', { amount: '', isManual: true })
  changeFee(form.fees, 'payableDriverFreight', { amount: '7', method: '10' })
  changeFee(form.fees, 'B1', { amount: '80', isManual: true })
  // Results may come with snake case keys, spaces around the code and the amount as text; this one
  // still fills Z2 with 5.
  const inSnakeCase = { fee_item_code: ' Z2 ', calc_amt: '5' } as WaybillFeeItem
  mergeFeeTrialResults(form, [
    fee('a10', 100),
    fee('CARRIER_FREIGHT', 9),
    fee('B1', 3),
    fee('F1', 1),
    inSnakeCase,
  ])
  // The code "a10" fills the receivable freight in lower case too, and the 1 of F1 does not
  // replace its 100.
  expect(sent(form)).toEqual([
    'receivableFreight 100 100 0',
    'payableCarrierFreight 200 0 1',
    'B1 200 80 1',
    'Z2 100 5 0',
  ])
  // The method goes together with the emptied amount.
  expect(feeOf(form.fees, 'payableDriverFreight').method).toBe('')
  // B1 has an amount but no calculation, because it was typed.
  expect(
    formLinesOf(form)
      .filter(line => line.calculation)
      .map(line => line.label),
  ).toEqual(['主运费', '装卸费'])
})

// No cost items are set here, so the side comes from `feeType`. With `stmtNo` given, the
// receivable A10 and Z2 keep 100 and 3; the inherited carrier freight keeps 50, and B1, which the
// trial doesn't name, keeps 4. Only B2 moves, from 6 to 9.
test('in an edit, fees keep their side without the kinds of cost, and stay where a trial may not touch them', () => {
  const form = edit(
    [
      fee('A10', 100),
      fee('Z2', 3, { feeType: 100 }),
      fee('payableCarrierFreight', 50, { inheritFlag: 1 }),
      fee('B1', 4, { feeType: 200 }),
      fee('B2', 6, { feeType: 200 }),
    ],
    { tmsWaybillSettlement: { stmtNo: 'DZ1' } },
  )
  mergeFeeTrialResults(
    form,
    ['A10', 'Z2', 'payableCarrierFreight', 'B2'].map(code => fee(code, 9)),
  )
  expect(sent(form)).toEqual([
    'receivableFreight 100 100 0',
    'payableCarrierFreight 200 50 0',
    'B1 200 4 0',
    'B2 200 9 0',
    'Z2 100 3 0',
  ])
})

// A10 carries a formula, so its amount came from a rule. The other two have none and outlast both
// merges.
test('in an edit, only other goods empty a fee, and only one that a rule had worked out', () => {
  const form = edit([
    fee('A10', 100, { calcFormula: 'x' }),
    fee('payableDriverFreight', 1320, { manualFlag: 0 }),
    fee('B1', 4, { feeType: 200 }),
  ])
  const failed = [{ feeItemCode: 'A10', calcFormula: 'x', calcStatus: 2 }]
  mergeFeeTrialResults(form, failed)
  // The same failed result is merged twice: at first all three fees stay, and only `hasOtherGoods`
  // drops the 100 of A10.
  expect(sent(form)).toHaveLength(3)
  mergeFeeTrialResults(form, failed, { hasOtherGoods: true })
  expect(sent(form)).toEqual(['payableDriverFreight 200 1320 0', 'B1 200 4 0'])
})

test('a formula that failed says why', () => {
  const form = blank()
  // Z2 brings no `errorInfo` and gets the general message; B1 brings its own.
  mergeFeeTrialResults(form, [
    { feeItemCode: 'Z2', calcFormula: 'x' },
    { feeItemCode: 'B1', calcType: 2, calcStatus: 2, errorInfo: '缺少里程' },
  ])
  expect(formLinesOf(form).flatMap(line => line.formulaError ?? [])).toEqual(['公式计算报错', '缺少里程'])
})

// A10 is taken as a freight and Z2 because its `manualFlag` is 1; B1 is neither and is left out.
test('sending another takes the freights and what was typed, and inherits nothing', () => {
  const items = [
    fee('A10', 100, { inheritFlag: 1 }),
    fee('Z2', 3, { feeType: 100, manualFlag: 1, inheritFlag: 1 }),
    fee('B1', 4),
  ]
  const form = newTmsForm({ fees: feesOfResend({ tmsWaybillFeeItemBOList: items }) })
  expect(sent(form)).toEqual(['receivableFreight 100 100 0', 'Z2 100 3 1'])
  // An inherited receivable fee would be locked, so this shows that `inheritFlag` was dropped from
  // A10 and Z2.
  expect(formLinesOf(form).some(line => line.isLocked)).toBe(false)
})

// The rows also fix the order of the checks: "0" is refused as an amount before a method is asked
// for, and 1800 gets as far as the method. A single space counts as empty. At 540 the receivable
// freight without a method passes, though at 420 it doesn't.
test.each([
  ['420', 'receivableFreight', '1.2.3', '请输入数字'],
  ['420', 'receivableFreight', '100', '已填写应收运费，请选择结算方式'],
  ['420', 'payableDriverFreight', ' ', '请输入应付司机运费'],
  ['420', 'payableDriverFreight', '0', '应付司机运费必须大于0'],
  ['420', 'payableDriverFreight', '1800', '已填写应付司机金额，请选择结算方式'],
  ['416', 'payableCarrierFreight', '90', '已填写应付承运商金额，请选择结算方式'],
  ['500', 'payableDriverFreight', '', '应付司机运费不能为空'],
  ['540', 'receivableFreight', '100', undefined],
])('with the driver’s invoice at %s, %s of "%s": %s', (waybillStatus, key, amount, complaint) => {
  const form = edit([], { tmsWaybillBase: { waybillStatus, clctInvoiceFlag: 1 } })
  changeFee(form.fees, key, { amount })
  expect(feeComplaint(form)).toBe(complaint)
})
