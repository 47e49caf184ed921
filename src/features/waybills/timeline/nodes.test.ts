/*
 * Runs the real merging, sorting and photo matching of a waybill's history on fixed answers, with
 * the platform's requests replaced by mocks. Before each test the store is new and the same good
 * answers are set, so a test only overrides what it wants to fail. The two tables at the end call
 * the remark and badge helpers directly and load nothing.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { linesOf } from './node-lines'
import { loadWaybillTrackingNodes } from './nodes'
import { badgeOf } from './operations'

/**
 * Vitest lifts `vi.mock` above the imports, so what its factories refer to must be hoisted as
 * well; a plain const would not be initialised yet.
 */
const api = vi.hoisted(() => ({
  statuses: vi.fn(),
  photos: vi.fn(),
  reversals: vi.fn(),
  weights: vi.fn(),
  ends: vi.fn(),
  urls: vi.fn(),
}))
vi.mock('@/api/waybills/waybill-nodes', () => ({
  queryWaybillStatusList: api.statuses,
  queryWaybillAttachmentList: api.photos,
  queryStatusReverseRecords: api.reversals,
}))
vi.mock('@/api/waybills/waybills', () => ({ queryWaybillWeightInfo: api.weights }))
vi.mock('@/api/waybills/waybill-addresses', () => ({ getWaybillAddrByWaybillId: api.ends }))
vi.mock('@/api/pictures/attachments', () => ({ getFileUrls: api.urls }))

const at = (hour: number) => `2026-03-01 ${hour}:00:00`
const load = (detail: Partial<WaybillDetail>) => loadWaybillTrackingNodes('YD1', detail as WaybillDetail)

beforeEach(() => {
  setActivePinia(createPinia())
  vi.resetAllMocks()
  // One record has an id, the other has none and spells its status field differently. The first
  // therefore finds its photos by id, the second by status.
  api.statuses.mockResolvedValue({
    model: [
      { wabillStatus: '410', wabillStatusId: 'a', operatorTime: at(10) },
      { waybillStatus: '420', operatorTime: at(12) },
    ],
  })
  // The photo of 'gone' names another node and is dropped although its status 410 fits. That of
  // 'b' is kept, since the 420 node has no id to compare with.
  api.photos.mockResolvedValue({
    model: [
      { busId: 'a', attachmentNo: 2, attachmentUrl: 'second' },
      { busId: 'a', attachmentNo: '1', attachmentUrl: 'HTTPS://first' },
      { busId: 'gone', wabillStatus: 410, attachmentUrl: 'of another loading' },
      { busId: 'b', wabillStatus: 420, attachmentUrl: 'unknown' },
    ],
  })
  const extData = { loadWeight: 5, attachmentUrlList: [{ attachmentUrl: 'second' }] }
  // Both records carry the same extData, but '10' takes a loading back and must come out without
  // its weight and photos.
  api.reversals.mockResolvedValue({
    model: [
      { waybillRecsStatus: '11', oprtTime: at(10), extData },
      { waybillRecsStatus: '10', oprtTime: at(11), extData },
    ],
  })
  // Zero is a figure and wins over the detail's 7; the blank lets the detail's 9 stand.
  api.weights.mockResolvedValue({ model: { loadWeight: 0, unloadWeight: '' } })
  api.ends.mockResolvedValue({ model: { departureCityName: '苏州市', departureDetail: '滨江大道' } })
  api.urls.mockResolvedValue({ model: { second: 'https://second' } })
})

test('each node gets its own photos and figures, the newest first', async () => {
  expect(await load({ bizType: 30, loadWeight: 7, unloadWeight: 9 })).toMatchObject([
    { waybillStatus: '420', unloadWeight: 9, attachments: [{ attachmentUrl: 'unknown' }] },
    { nodeTitle: '取消装货', attachments: [] },
    {
      loadWeight: 0,
      address: '苏州市滨江大道',
      attachments: [
        { attachmentUrl: 'HTTPS://first' },
        { attachmentUrl: 'https://second', orgAttachmentUrl: 'second' },
      ],
    },
    { nodeTitle: '已装货', loadWeight: 5, attachments: [{ attachmentUrl: 'https://second' }] },
  ])
  // 'second' belongs to two nodes but is asked for once, and a photo that already has a web
  // address is not sent.
  expect(api.urls.mock.calls).toEqual([[{ urls: ['second', 'unknown'] }]])
})

test('only the statuses must come', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  for (const failing of [api.weights, api.ends, api.urls]) failing.mockRejectedValue(new Error('down'))
  expect((await load({ loadWeight: 7 }))[1]).toMatchObject({
    loadWeight: 7,
    attachments: [{}, { attachmentUrl: 'second' }],
  })
  // Without a TMS business type in the detail there are no reversals to ask for.
  expect(api.reversals).not.toHaveBeenCalled()
  api.statuses.mockRejectedValue(new Error('down'))
  await expect(load({})).rejects.toThrow('down')
})

test.each([
  ['100', ['原因：堵车']],
  ['120', ['司机备注：晚到', '原因：堵车']],
  ['500', ['备注：堵车']],
])('the two parts of a remark at status %s', (waybillStatus, lines) => {
  const node = { waybillStatus, remark: '晚到@##@堵车', operator: '', operatorTime: '', attachments: [] }
  expect(linesOf(node, { quantityRule: { unit: '', source: undefined, fixedQuantity: 1 } }).flat()).toEqual(
    lines,
  )
})

test.each([
  ['120', 30, 3, '装2'],
  ['120', 10, 1, '装'],
  ['130', 40, 1, '卸1'],
  ['140', 20, 2, undefined],
])('operation %s at a stop of type %i and number %i is marked %s', (oprtAct, addrType, createSeqNo, text) =>
  expect(badgeOf({ oprtAct, flowAddressInfo: { addrType, createSeqNo } })?.text).toBe(text),
)
