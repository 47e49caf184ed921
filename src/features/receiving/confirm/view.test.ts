/*
 * Tests how the parts of a waybill and a calculation merge into the flat record that the cards
 * read, and in which unit the cards tell a price.
 */
import { expect, test, vi } from 'vitest'
import { buildBaseInfoView } from './cards/base-info'
import { buildConfirmDetail, buildConfirmView } from './view'

vi.mock('@/features/pricing/price-types')

test('a field is read from its own part, whatever the others say of it', () => {
  const waybill = { loadWeight: 32, fixDet: 99 }
  const recv = { loadWeight: null, recvStatus: '10', kuiTonsDet: 5 }
  const detailExtra = { kuiTonsDet: 0, receiptNo: 'H1' }
  // The values put in the wrong part, 99 for fixDet and '10' for recvStatus, don't come through,
  // and kuiTonsDet is the 5 of recv, not the 0 beside it.
  expect(buildConfirmDetail({ waybill, recv, detailExtra })).toMatchObject({
    loadWeight: 32,
    fixDet: undefined,
    recvStatus: undefined,
    kuiTonsDet: 5,
    receiptNo: 'H1',
  })
})

// Only an undefined totalAmt keeps the stored 549.45; a 0 is a result and replaces it.
test.each([
  ['are those that are stored, where the calculation has none', { frtfee: undefined }, 549.45],
  ['may be calculated as nothing', { frtfee: 0, totalAmt: 0 }, 0],
])('the sums of a loading %s', (_, loadPay, loadPayTotalAmt) => {
  const detail = buildConfirmDetail({ recv: { loadPayTotalAmt: 549.45 } })
  expect(buildConfirmView(detail, { feeDetail: { loadPay } }, 'batch-confirm')).toMatchObject({
    loadPayTotalAmt,
  })
})

test('the freight is told in the unit that the load is priced by, a loss in the tonnes that it is deducted by', () => {
  const detail = { ...buildConfirmDetail({}), unitRice: 2150, goodsLostValue: 300, settleUnit: '车' }
  // An empty object matches any entry, so the test fixes the two prices, their positions and the
  // length of five.
  expect(buildBaseInfoView(detail, () => false)).toMatchObject([
    {},
    {},
    { label: '运费单价(不含差价)', value: '2150.00元/车' },
    { label: '货损单价', value: '300.00元/吨' },
    {},
  ])
})
