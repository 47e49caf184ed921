/*
 * Checks the builders behind the receiving detail page: prices, weights, photos, the driver card,
 * payments and the footer's buttons. Each test feeds a small waybill or record to one builder and
 * compares the plain text or the few fields that matter. `waybill` fills in the required fields,
 * and `texts` reduces rows to "label value" strings, so labels, order and number formats are
 * tested together.
 */
import { expect, test } from 'vitest'
import type { WaybillDetail } from '@/api/waybills/waybills'
import type { Info } from '@/components/card/info'
import { ReceiveRights } from '@/features/receiving/rights'
import { WaybillRights } from '@/features/waybills/rights'
import { barOf } from './buttons'
import { toDriverCard } from './facts'
import { goodsRows } from './goods'
import { paymentRecords } from './payment'
import { groupLoadUnloadPhotos, stopView } from './stops'

const waybill = (more?: Partial<WaybillDetail>): WaybillDetail => ({
  waybillId: '1',
  waybillStatus: '420',
  ...more,
})
const texts = (rows: Info[]) => rows.map(({ label, value }) => `${label} ${value}`)

test('prices stand in their own unit, the agreed one first; one that is not known is a dash', () => {
  // The two codes make this a special invoice whose price with the difference leads. The slice
  // skips the five rows on goods, weight and loss ahead of the prices. No freight is handed in,
  // hence the dash.
  const invoiced = waybill({ invoiceType: 20, accountInfoDTO: { unitPrice: 12, priceDifferenceType: 20 } })
  expect(texts(goodsRows(invoiced, '件', { unitPrice: 13.19 }, () => {})).slice(5, 8)).toEqual([
    '运费单价(含差价) 13.19元/件',
    '运费单价(不含差价) 12.00元/件',
    '预计运费(含差价) -',
  ])
})

// The second case shows two ways of shortening: the net weight is rounded to 32.0002, while the
// gain of 0.19 kg is cut to 0.0001. In the third, 0.04 kg disappears from both.
test.each([
  [{ loadWeight: 32_000, unloadWeight: 31_550 }, ['卸货净重 31.55吨', '亏吨 0.45吨']],
  [{ loadWeight: 32_000, unloadWeight: 32_000.19 }, ['卸货净重 32.0002吨', '涨吨 0.0001吨']],
  [{ loadWeight: 32_000, unloadWeight: 32_000.04 }, ['卸货净重 32吨']],
  [{ loadWeight: 32_000 }, ['卸货净重 --']],
  [{ unloadWeight: 31_550 }, ['卸货净重 31.55吨']],
])('a loss or a gain takes both weights: %j', (weights, rows) => {
  // An empty photo list is enough for the end to count as reached; without it the weights would be
  // ignored. The slice drops the row with the time.
  expect(
    texts(stopView(waybill(), { reached: { unload: [] }, weights }, 'unload', true).rows).slice(1),
  ).toEqual(rows)
})

test('an end that was not reached shows no figures', () => {
  // Only loading is reached, so the unloading time and both weights have to be ignored, and no
  // loss may be worked out from 9 and 5.
  const handling = {
    reached: { load: [] },
    weights: { loadWeight: 9, unloadWeight: 5 },
    times: { unloadTime: '昨天' },
  }
  expect(texts(stopView(waybill(), handling, 'unload', true).rows)).toEqual(['卸货时间 --', '卸货净重 --'])
})

test('each kind of photo has one tile, and the viewer has them all', () => {
  // Addresses are numbered by position, so the results show which photo went where. Types '13' and
  // '7' both land among the other photos.
  const photos = ['13', '1', '2', '7', '1', '13'].map((attachmentType, at) => ({
    attachmentType,
    attachmentUrl: `p${at}`,
  }))
  const tiles = (isSpecial: boolean) =>
    groupLoadUnloadPhotos(photos, 'load', isSpecial).map(
      ({ url, caption, cover }) => url + (caption ?? cover ?? ''),
    )
  // "p3+2" is the tile that counts the photos after p0, namely p3 and p5. A bare address such as
  // p4 is a folded photo. Without a special invoice p0, p3 and p5 drop out.
  expect(tiles(true)).toEqual(['p1装货磅单', 'p4', 'p2车牌照+货物照片+司机', 'p0其他', 'p3+2', 'p5'])
  expect(tiles(false)).toEqual(['p1装货磅单', 'p4', 'p2装货图片'])
})

test("the vehicle's record fills in for a missing plate, but not for a transport without a trailer", () => {
  const card = toDriverCard(
    waybill({
      driverInfoDTO: { driverName: '王建国', driverMobile: '13912345678' },
      transportInfoDTO: { plateNo: '', trailerPlateNo: '' },
      vehicleInfoDTO: { carCode: '苏E12345', trailerPlateNo: '苏E678挂', vehicleLength: 17_500 },
    }),
  )
  expect(card).toMatchObject({
    plateNo: '苏E12345',
    trailerPlateNo: '',
    summary: '王建国 139****5678 | 17.5米',
  })
})

test('the latest payment comes first, and only one that went through has a bank receipt', () => {
  // The older payment is given first, so the order has to come from sorting. Both have a serial
  // number, which leaves the status to decide on the receipt. '03' has no label and shows as its
  // code.
  const details = [
    { payType: '01', payNo: 'A', payStatus: 600, confirmPayTime: '2024-05-01 10:00:00' },
    { payType: '03', payNo: 'B', payStatus: 700, confirmPayTime: '2024-05-03 09:00:00' },
  ]
  const records = paymentRecords({ details }, () => {})
  expect(records.map(({ title, rows }) => [title, rows.some(row => row.link)])).toEqual([
    ['03', false],
    ['装车付', true],
  ])
})

/**
 * Grants the contract right and every action in ReceiveRights, so differences between the footers
 * come from the page, the status and the receipt, not from missing rights.
 */
const permissions = [
  WaybillRights.carriageContract.id,
  ...Object.values(ReceiveRights).flatMap(({ actions }) => Object.values(actions).map(({ id }) => id)),
].map(id => ({ id }))
const OPEN = {
  recvStatus: '10',
  rcStatus: '20',
  prbWaybillFlag: '0',
  receiptFlag: '1',
  receiptCfmStatus: '10',
}

// The second case flips two flags of the first, and marking and confirming turn into their undo
// actions. In the last, the receipt is undefined and the buttons that depend on it are gone.
test.each([
  ['full_load', '420', OPEN, '收货 标记问题运单 回单确认 修改运单 去评价 下载承运合同', 2],
  [
    'full_load',
    '420',
    { ...OPEN, prbWaybillFlag: '1', receiptCfmStatus: '30' },
    '取消标记 撤销回单确认 修改运单 去评价 下载承运合同',
    2,
  ],
  ['receipt_mgmt', '500', OPEN, '回单确认 去评价 下载承运合同', 6],
  ['full_load', '535', OPEN, '下载承运合同', 6],
  ['full_load', '420', undefined, '去评价 下载承运合同', 6],
] as const)('the footer from %s in status %s: %#', (kind, waybillStatus, receipt, names, maxVisible) => {
  const bar = barOf(kind, waybill({ waybillStatus, senderEvalStatus: 0 }), receipt, permissions)
  expect([bar.actions.map(({ text }) => text).join(' '), bar.maxVisible]).toEqual([names, maxVisible])
})
