/*
 * Pins down what the detail view says about payment, guarantee and buttons. Each case builds a
 * small waybill from a few fields, runs one of the view functions on it and compares the resulting
 * texts, so a change of wording fails here as well as a change of rule.
 */
import { expect, test } from 'vitest'
import type { WaybillDetail } from '@/api/waybills/waybills'
import type { Info } from '@/components/card/info'
import { splitActions } from '@/components/actions/split-actions'
import { WaybillRights } from '../../rights'
import { barOf } from './buttons'
import { guaranteeView } from './guarantee'
import { invoicedRows, noInvoiceRows } from './payment'

/**
 * Cases that set no status run at 410.
 */
const waybillOf = (fields: Partial<WaybillDetail>) => ({ waybillId: 'YD1', waybillStatus: '410', ...fields })
const shownOf = (fields: Partial<WaybillDetail>) => ({
  waybill: waybillOf(fields),
  unit: '吨',
  isFieldVisible: () => false,
})
const ways = { flow() {}, price() {}, settlement() {} }
const valueIn = (rows: Info[], label: string) => rows.find(row => row.label === label)?.value

test.each([
  ['a discount', { freightDiscountAmount: 20, freightActualAmount: 80 }, '需支付80元'],
  ['a coupon that covers it all', { freightDiscountAmount: 100, freightActualAmount: 0 }, '需支付0元'],
  ['no discount', { freightActualAmount: 80 }, '需支付100元'],
  ['a payment', { freightPaymentStatus: 30 }, '已支付100元'],
  ['a cancellation', { waybillStatus: '540' }, ''],
  ['both between others', { side: 'consignor', freightPaymentStatus: 30, waybillStatus: '540' }, '需支付-'],
])('what is to pay with %s', (_, fields, text) => {
  // The freight is 100 in all cases; freightActualAmount counts only beside a discount, so 80
  // without one still expects 100.
  const rows = noInvoiceRows(shownOf({ freightAmount: 100, ...fields }), '', ways)
  // Label and value of the strong rows are run together, so a second strong row would fail a case
  // too, and '' stands for no strong row.
  expect(rows.flatMap(({ label, value, isStrong }) => (isStrong ? label + value : [])).join()).toBe(text)
})

test('the total adds guarantee and freight as decimals', () => {
  // In binary floating point 0.1 + 0.2 is 0.30000000000000004, so the sum has to be made in
  // decimals to read 0.3.
  const guarantee = guaranteeView({ orderTriggerType: '0', guaranteeServiceCharge: 0.1 })
  expect(valueIn(invoicedRows(shownOf({ inctaxFreightAmount: 0.2 }), guarantee, ways), '合计')).toBe('0.3元')
})

test('a freight that is missing is not 0, and leaves no total', () => {
  const rows = invoicedRows(shownOf({}), guaranteeView({ guaranteeServiceCharge: 24 }), ways)
  // The guarantee's 24 alone must not pass for a total. A row that isn't there would give
  // undefined, so '' also shows that both rows are listed.
  expect([valueIn(rows, '预计运费(不含差价)'), valueIn(rows, '合计')]).toEqual(['', ''])
})

test.each([
  [{ registrationScene: '30' }, undefined],
  [{ orderTriggerType: '0', guaranteeStatus: '91' }, undefined],
  [{ orderTriggerType: '2', isMoreThanHour: 0 }, undefined],
  [{ orderTriggerType: '2', isMoreThanHour: 1 }, [true, false]],
  [{ orderTriggerType: '4', isMoreThanHour: 1 }, [false, false]],
  [{ orderTriggerType: '0', isMoreThanHour: 0 }, [false, true]],
])('the guarantee %j is [terminated, with a policy]: %j', (order, expected) => {
  const view = guaranteeView(order)
  // Without a guarantee the view is undefined, and && hands that on instead of reading its
  // members.
  expect(view && [view.isTerminated, view.hasPolicy]).toEqual(expected)
})

test.each([
  [{ bizType: 10, tmsFlag: 20, freightPaymentStatus: 10 }, '确认收货 支付运费 查看定位', '取消运单'],
  [{ bizType: 30, tmsFlag: 10, waybillStatus: '120' }, '取消运单 查看定位 修改运单', '再发一单'],
  [
    { bizType: 30, tmsFlag: 10, waybillStatus: '500', freightPaymentStatus: 30 },
    '再发一单 查看定位',
    '去评价',
  ],
  [
    { bizType: 30, tmsFlag: 10, freightPaymentStatus: 10 },
    '确认收货 支付运费 查看定位',
    '再发一单 修改运单 取消运单',
  ],
  [
    { bizType: 20, tmsFlag: 20, waybillStatus: '500', reconStatus: 220 },
    '运单付款 运单结算',
    '查看定位 去评价',
  ],
])('%j has the buttons %s, and %s behind 更多', (fields, buttons, menu) => {
  // Both rights are granted in every case, so a button that a case lacks isn't lacking for want of
  // them.
  const permissions = [WaybillRights.editTms, WaybillRights.resendTms].map(({ id }) => ({ id }))
  const { actions, maxVisible } = barOf(waybillOf(fields), { permissions })!
  const split = Object.values(splitActions(actions, 'page', maxVisible))
  // Relies on splitActions giving the visible buttons first and the menu second, since
  // Object.values keeps the order of the keys.
  expect(split.map(some => some.map(({ text }) => text).join(' '))).toEqual([buttons, menu])
})
