/*
 * Checks the capacity pool's logic without a page: reading positions, merging found ones,
 * ordering, paying, reporting and waiting for an order. Vehicles are built from raw fields through
 * `readVehicle`, so the tests cover the reading too. The API module is mocked as a whole, and only
 * the polling test gives one of its functions an answer.
 */
import { Big } from 'big.js'
import { afterEach, expect, test, vi } from 'vitest'
import { getLocationOrderByCondition, type CapacityVehicle } from '@/api/tracks/pool'
import { waitUntilSettled } from './location-query'
import { vehiclePoints } from './map-points'
import { cashDueOf, choiceOf, complaintAbout } from './payment'
import { formatRelativeTime } from './positions'
import { reportOf } from './report'
import { readVehicle, recordToOrder, vehicleRows, whereaboutsOf, withFound } from './vehicles'

vi.mock('@/api/tracks/pool')
// The polling test fakes the clock; without this the tests after it would get the fake one.
afterEach(() => vi.useRealTimers())

/**
 * Months count from 0, so this is 9 May. It is local time, which keeps the expected texts the same
 * in every time zone.
 */
const NOON = new Date(2026, 4, 9, 12).getTime()
const vehicleWith = (fields: Partial<CapacityVehicle>) => readVehicle({ plateNo: '苏E8K216', ...fields })

// 116.4 can't be a latitude, so the first pair is read the other way round. 0 / 0 counts as no
// position at all.
test.each<[string, Partial<CapacityVehicle>, object[]]>([
  ['the latitude first', { lon: 39.9, lat: 116.4 }, [{ longitude: 116.4, latitude: 39.9 }]],
  ['0 / 0', { locations: [{ type: 1, lon: 0, lat: 0 }] }, []],
  [
    'both sources',
    {
      locations: [
        { type: '2', longitude: '121', latitude: '31' },
        { type: 1, lon: 120, lat: 32 },
      ],
    },
    [
      { source: 'platform', longitude: 120 },
      { source: 'device', longitude: 121 },
    ],
  ],
])('the markers of a vehicle with %s', (_, fields, points) => {
  // The number and order of points are checked as well: an empty list allows none, and the
  // platform comes first although the device was listed first.
  expect(vehiclePoints(vehicleWith(fields))).toMatchObject(points)
})

test('a position that was queried stands until the list has a newer one', () => {
  const listed = vehicleWith({ locations: [{ type: 1, adr: '无锡', utc: NOON }] })
  const addressAfter = (time: number) =>
    whereaboutsOf(withFound(listed, { platform: { address: '苏州', time } })).address
  // One millisecond either side of the listed time is enough to decide which address stands.
  expect([addressAfter(NOON + 1), addressAfter(NOON - 1)]).toEqual(['苏州', '无锡'])
})

test('a vehicle is ordered with the position that was found last', () => {
  // One source gives its coordinates as text and under other names than the other; the order has
  // to hold numbers for both.
  const listed = vehicleWith({
    plateColor: '1',
    spd: 60,
    locations: [
      { type: 1, lon: '120.30', lat: '31.5', adr: '无锡', utc: NOON },
      { type: 2, longitude: 120.4, latitude: 31.6 },
    ],
  })
  const found = { address: '苏州', coordinate: { longitude: 120.6, latitude: 31.3 }, time: NOON + 1 }
  const device = { deviceLon: 120.4, deviceLat: 31.6, deviceAdr: '' }
  // Only the platform position is replaced, so the device fields have to be the same in both
  // orders.
  const common = { plateNoColor: '苏E8K216_1', spd: 60, ...device }
  expect([listed, withFound(listed, { platform: found })].map(recordToOrder)).toMatchObject([
    { ...common, lon: 120.3, lat: 31.5, adr: '无锡', gpsTime: NOON },
    { ...common, lon: 120.6, lat: 31.3, adr: '苏州', gpsTime: NOON + 1 },
  ])
})

test('the sheet tells of a waybill only on a trip, and of a speed of 0', () => {
  // Every vehicle here has a waybill; whether it is told depends on the trip alone.
  const said = (fields: Partial<CapacityVehicle>) =>
    vehicleRows(vehicleWith({ waybillId: 'Y1', waybillStatus: 777, ...fields }), 'device', '').map(
      ({ label, value }) => `${label} ${value}`,
    )
  // A time of 0 is no time and gets no row, while a speed of 0 is a real speed and does.
  expect(said({ gpsTime: 0, spd: 0 })).toEqual(['时速 0km/h'])
  // The device position has no time of its own, yet the sheet shows that of the platform position.
  expect(
    said({
      transitState: 'in',
      locations: [
        { type: 1, utc: NOON },
        { type: 2, adr: '太仓' },
      ],
    }),
  ).toEqual(['状态 在途', '运单号 Y1', '运单状态 777', '设备位置 太仓', '定位时间 2026-05-09 12:00:00'])
})

test.each([
  [-5, '1分钟前'],
  [59.9, '59分钟前'],
  [60, '1小时前'],
  [24 * 60, '2026-05-08'],
])('%d minutes ago is %s', (minutes, text) => {
  // A time 5 minutes ahead still reads as one minute ago. 59.9 is rounded down to 59, and a full
  // day back turns into the date.
  expect(formatRelativeTime(NOON - minutes * 60_000, NOON)).toBe(text)
})

// All rows are 5 vehicles at 1.5 each. With 2 counts, 3 × 1.5 = 4.50 is left for cash and 3 is
// discounted; with 6, only 5 are used and nothing is left. The outcome is a complaint as text, or
// else the choice that would be ordered.
test.each([
  [2, true, false, '4.50', '权益次数不足，请补齐支付方式'],
  [2, false, false, '0.00', '请选择支付方式'],
  [2, true, true, '4.50', { payMtd: 30, discountAmount: 3, discountQuantity: 2, payableAmount: 7.5 }],
  [2, false, true, '7.50', { payMtd: 10, discountAmount: 0, discountQuantity: 0, payableAmount: 7.5 }],
  [6, true, true, '0.00', { payMtd: 20, discountAmount: 7.5, discountQuantity: 5, payableAmount: 7.5 }],
])('five vehicles, %d counts left, counts %s, cash %s', (remainQuantity, times, cash, due, outcome) => {
  const prices = { unitPrice: new Big(1.5), totalAmount: new Big(7.5) }
  const offer = { ...prices, totalQuantity: 5, needPayCount: 5, couponCount: 0, remainQuantity }
  expect(cashDueOf(offer, { times, cash })).toBe(due)
  expect(complaintAbout(offer, { times, cash }) ?? choiceOf(offer, times)).toEqual(outcome)
})

// The refund is told only where the platform was asked and the query was paid. Row 5 lacks just
// device positions, so it says nothing of a refund though it was paid.
test.each([
  [0, 0, true, true, '无法查询到车辆的平台位置和设备位置，本次权益/优惠券将原路退回，请稍后留意账户。'],
  [0, 0, true, false, '无法查询到车辆的平台位置和设备位置'],
  [0, 0, false, false, '无法查询到车辆的设备位置'],
  [1, 2, true, false, '查询到 1/2 辆车的平台位置；仅查询到 2/2 辆车的设备位置'],
  [2, 0, true, true, '查询到 2/2 辆车的平台位置；仅查询到 0/2 辆车的设备位置'],
  [0, 2, false, true, '已查询到2辆车的设备位置'],
])(
  '%d platform and %d device positions of two, platform asked %s, paid %s',
  (platform, device, asksPlatform, wasPaid, text) => {
    // Two vehicles are asked for in each row, so a count of 2 is complete.
    expect(reportOf({ total: 2, platform, device, asksPlatform, wasPaid }).text).toBe(text)
  },
)

test.each([
  ['for a minute', 600, 60],
  ['until its page closes', 2.5, 3],
])('an order that never settles is asked for %s', async (_, openSeconds, polls) => {
  // Comes before `closesAt` is taken, as `Date.now()` has to run on the fake clock from the start.
  vi.useFakeTimers()
  // Cleared so that the polls of the row before aren't counted again.
  const ask = vi.mocked(getLocationOrderByCondition).mockClear()
  ask.mockResolvedValue({ succeed: true, model: { orderStatus: 10 } })
  const closesAt = Date.now() + openSeconds * 1000
  const settled = waitUntilSettled('DW1', () => Date.now() < closesAt)
  await vi.runAllTimersAsync()
  expect(await settled).toBe(false)
  // The counts fit one poll a second, the first at once: 60 within the minute, and those at 0, 1
  // and 2 seconds before the page closes at 2.5.
  expect(ask).toHaveBeenCalledTimes(polls)
})
