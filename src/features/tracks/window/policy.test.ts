/*
 * Checks which time window a waybill's status allows, which refusal is shown otherwise, and how
 * points are cut to a window. The cases share one loading, unloading and cancellation time, and
 * the policy gets a fixed clock wherever the end of the window depends on it.
 */
import { expect, test } from 'vitest'
import {
  buildTrackQueryPolicy,
  filterByTimeWindow,
  queryBlockedMessage,
  validateTrackQueryWindow,
  type TrackContext,
} from './policy'

const loadTime = '2025-03-01 08:00:00'
/**
 * Written with a T, unlike the other times, so that it misses the short cut for the usual form and
 * is parsed the longer way.
 */
const unloadTime = '2025-03-01T18:30:00'
const cancelTime = '2025-03-01 09:00:00'
/**
 * Month 2 is March. The 400 milliseconds are lost in endDate but kept in maxTime, so the default
 * end still lies within the window.
 */
const now = new Date(2025, 2, 2, 7, 5, 3, 400)

test.each<[TrackContext, string]>([
  [{ waybillStatus: 410, loadTime }, '2025-03-02 07:05:03'],
  [{ waybillStatus: '535', loadTime, unloadTime }, '2025-03-02 07:05:03'],
  [{ waybillStatus: '500', loadTime, unloadTime }, unloadTime],
  [{ waybillStatus: '540', loadTime, unloadTime, cancelTime, cancelNodesReady: true }, cancelTime],
])('the track of %o runs from the loading until %s', (context, endDate) => {
  const policy = buildTrackQueryPolicy(context, now)
  expect(policy).toMatchObject({ startDate: loadTime, endDate })
  expect(validateTrackQueryWindow(policy)).toBe('')
  expect(validateTrackQueryWindow(policy, '2025-03-01 07:59:59')).toBe('查询时间超出当前运单允许的轨迹范围')
})

// The first four are refused for their status or cancellation steps. The last two pass that stage
// and fail on their times: one lacks a start, the other ends before it begins.
test.each<[TrackContext, string]>([
  [{}, '运单状态未就绪，暂不支持查询所有轨迹'],
  [{ waybillStatus: 310 }, '当前运单状态为装货签到，暂不支持查询所有轨迹'],
  [{ waybillStatus: 540 }, '当前运单装货前已取消，暂不支持查询所有轨迹'],
  [
    { waybillStatus: 540, loadTime, cancelNodesReady: false },
    '获取运单装货及取消节点失败，请稍后重试查询轨迹',
  ],
  [{ waybillStatus: 420, unloadTime }, '装卸货或取消时间不完整，暂不支持查询轨迹'],
  [{ waybillStatus: 420, loadTime: unloadTime, unloadTime: loadTime }, '开始时间不能晚于结束时间'],
])('%o has no track: %s', (context, message) =>
  expect(queryBlockedMessage(context, 'device', false)).toBe(message),
)

test.each([
  [100, '当前运单状态为待确认，暂不支持查询车辆定位', '当前运单状态为待确认，暂不支持查询司机定位'],
  [120, '当前运单状态为已确认，暂不支持查询车辆定位', ''],
  [310, '当前运单状态为装货签到，暂不支持查询车辆定位', ''],
  [420, '', ''],
  [500, '当前运单状态为已签收，暂不支持查询车辆定位', '当前运单状态为已签收，暂不支持查询司机定位'],
])('who is located in status %i; a device always is', (waybillStatus, vehicle, driver) => {
  const sources = ['vehicle', 'driver', 'device'] as const
  expect(sources.map(source => queryBlockedMessage({ waybillStatus }, source, true))).toEqual([
    vehicle,
    driver,
    '',
  ])
})

test('a window holds its two ends, and no point without a time', () => {
  const points = ['2025-03-01 07:59:59', loadTime, '', '2025-03-01 18:30:00', '2025-03-01 18:30:01'].map(
    utc => ({ utc }),
  )
  // Both ends are included. The point at 18:30:00 equals the end although that is written with a
  // T, since times are compared as numbers. The empty time becomes NaN, which fails each
  // comparison.
  expect(filterByTimeWindow(points, loadTime, unloadTime)).toEqual([points[1], points[3]])
  // An empty start is no open end: it becomes NaN as well, and no point passes.
  expect(filterByTimeWindow(points, '', unloadTime)).toEqual([])
})
