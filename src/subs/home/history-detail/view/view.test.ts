/*
 * Checks the texts of the detail page's sections without mounting anything. `show` makes a `Shown`
 * from a few fields by way of the real `goodsOf`, the builders run on it, and `read` turns their
 * rows into an object of labels and values. The cases thus cover how goods and detail are merged
 * as well as how they are worded.
 */
import { expect, test } from 'vitest'
import type { GoodsSource, GoodsSourceDetail } from '@/api/goods/goods-sources'
import type { Info } from '@/components/card/info'
import { goodsOf } from '@/features/goods/goods-in-detail'
import { computeDetailActions } from './buttons'
import { paymentRows } from './payment'
import { endsOf } from './route'
import { requirementRows, settlementRows } from './settlement'
import type { Shown } from './shown'
import { statusOf } from './status'
import { formatTimeRange, transportRows } from './transport'
import type { Words } from './useWords'

/**
 * Any dictionary asked for is an empty list, so `labelOf` finds no word and gives ''. Expected
 * texts must come from the code itself, and a cancelled status must be recognised by its code.
 */
const NO_WORDS = new Proxy({}, { get: () => [] }) as Words
const FOR_CARRIERS = { publishMainBodyType: 20 }

function show(source: GoodsSource, rest: GoodsSourceDetail = {}, viewType = 'shipment'): Shown {
  // The defaults describe plain goods open to drivers. The case is spread last, so a test names
  // only what differs.
  const goodsSource = {
    goodsStatus: '30',
    publishMainBodyType: 10,
    entrustType: 10,
    enquiryType: 10,
    ...source,
  }
  const detail = { goodsSource, ...rest }
  return { detail, goods: goodsOf('1', detail), viewType, unit: '吨', words: NO_WORDS }
}

/**
 * Rows with the same label would fall together here, the later one winning, so a doubled row
 * wouldn't be noticed.
 */
const read = (rows: Info[]) => Object.fromEntries(rows.map(row => [row.label, row.value]))
const payment = (...what: Parameters<typeof show>) => read(paymentRows(show(...what), () => {}))
const quoteIn = (quoteStatus: number) => ({ goodsSourceQuoteSupplier: { quoteStatus } })

// The joined texts pin the order of the buttons as well as the choice. The simple goods carry
// their type in `goodsSourceExt` alone, which proves that `goodsOf` takes it from there. The
// deadline lies far in the past, so that case doesn't depend on the day it runs.
test.each([
  [
    'open to drivers',
    show({ goodsQrCode: '7' }),
    '确认报价 指定司机 修改 再发一单 取消货源 取消指定 查看货源码',
  ],
  [
    'simple, as only its extension tells',
    show({}, { goodsSourceExt: { tmplType: '50' } }),
    '修改 再发一单 取消货源',
  ],
  ['open to carriers', show(FOR_CARRIERS), '确认报价 再发一单 取消货源'],
  ['partly given to carriers', show({ ...FOR_CARRIERS, goodsStatus: '60' }), '确认报价 再发一单 取消货源'],
  ['not yet open to carriers', show({ ...FOR_CARRIERS, goodsStatus: '100' }), '再发一单 取消货源'],
  ['offered to us', show(FOR_CARRIERS, quoteIn(10), 'carrier'), '报价'],
  ['quoted by us', show(FOR_CARRIERS, quoteIn(20), 'carrier'), ''],
  ['past its deadline', show({ ...FOR_CARRIERS, quoteEtime: '2020-01-01 08:00:00' }, {}, 'carrier'), ''],
])('the buttons of a goods source that is %s', (_name, shown, texts) => {
  expect(
    computeDetailActions(shown, {})
      .map(button => button.text)
      .join(' '),
  ).toBe(texts)
})

// The second and third rows each miss one of the two conditions for a whole day: the full 24
// hours, and the start at midnight.
test.each([
  ['2024-05-01 00:00', '2024-05-02 00:00', '2024.05.01/全天'],
  ['2024-05-01 00:00', '2024-05-01 23:59', '2024.05.01 00:00-2024.05.01 23:59'],
  ['2024-05-01 06:00', '2024-05-02 06:00', '2024.05.01 06:00-2024.05.02 06:00'],
  ['2024-05-01 06:00', '', ''],
])('from %s to %s reads "%s"', (start, end, text) => {
  expect(formatTimeRange(start, end)).toBe(text)
})

test('an agent sees neither the prices with the margin nor its rate', () => {
  // `agentAuth` is text here while the code compares with a number, so this also covers
  // `isSameCode`.
  const agents = {
    agentAuth: '20',
    inctaxUnitPrice: 110,
    exctaxUnitPrice: 100,
    taxRate: 9,
    networkMainBodyName: '岚岳',
  }
  // `toEqual` allows no further rows, so the freight row must be gone too. No total was given, and
  // its row stays with an empty value.
  expect(payment(agents)).toEqual({ '单价（不含差价）': '100元', '预计运费（不含差价）': '' })
  expect(read(transportRows(show(agents), () => {})).网货主体).toBe('岚岳')
})

test.each([
  [{ lossDeductible: { deductibleType: 2, deductibleValue: 80 } }, { 亏吨免赔系数: '80KG/车' }],
  [{ lossDeductible: null }, { 亏吨免赔系数: '不扣款', 固定扣款设置: '不扣款' }],
  [
    { fixDetType: 1, fixDetAmt: 12.5, fixDetReasonType: '50', fixDetReasonRemark: '两次' },
    { 固定扣款设置: '按固定金额扣款，12.50元', 固定扣款原因: '过磅费，两次' },
  ],
  [
    { fixDetType: 2, fixDetRatio: 3, fixDetReasonType: '60', fixDetReasonRemark: '清洗' },
    { 固定扣款设置: '按固定比例扣款，3.00%', 固定扣款原因: '清洗' },
  ],
])('the deductions %j', (settlementInfo, rows) => {
  // Invoice type 20 is needed, since other goods have no deduction rows. `toMatchObject` lets the
  // price rows beside them pass.
  expect(payment({ invoiceType: 20 }, { settlementInfo })).toMatchObject(rows)
})

test('a carrier sees the one price that the shipper names, and a bond of nothing', () => {
  const priced = { ...FOR_CARRIERS, priceDifferenceType: 20, inctaxUnitPrice: 109, exctaxUnitPrice: 100 }
  const shown = show(priced, { transportInfo: { performanceBond: 0 } }, 'carrier')
  // `toEqual` treats an undefined value like a missing key, so the deadline entry describes the
  // row but doesn't enforce it. An additional price row would fail the test.
  expect(read(settlementRows(shown))).toEqual({
    '单价(含税价)': '109元',
    首轮报价截止时间: undefined,
    结算方式: '',
  })
  expect(read(requirementRows(shown)).履约保证金).toBe('0元')
})

test('business hours show only with an invoice', () => {
  // The same opening time is given both times; only the invoice type decides whether it comes
  // through.
  const opensAt = (invoiceType: number) =>
    endsOf(show({ invoiceType, unLoadStartTime: '08:00' })).unload.opensAt
  expect([opensAt(20), opensAt(10)]).toEqual(['08:00', ''])
})

// Each note needs its own status: the last case has a remark and a reason, but status 30 shows
// neither. A reason made of blanks counts as none.
test.each([
  [{ goodsStatus: '80', canclReason: ' 停工 ' }, ['取消原因：停工']],
  [{ goodsStatus: '80', cancelReason: ' ' }, []],
  [{ goodsStatus: '40', auditRemark: '价格过低' }, ['价格过低']],
  [{ goodsStatus: '30', auditRemark: '价格过低', reason: '停工' }, []],
])('the status %j is explained by %j', (source, notes) => {
  expect(statusOf(show(source)).notes).toEqual(notes)
})
