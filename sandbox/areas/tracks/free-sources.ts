// The device on board and the driver's phone. Both report less often than the paid service.
import type {
  queryDeviceLocation,
  queryDeviceServiceProvider,
  queryDeviceTrack,
  queryDriverHistoryTrack,
  queryDriverLocation,
} from '../../../src/api/tracks/locations'
import { ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { visibleWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import type { Waybill } from '../../trade/records'
import { positionOf, type Fix } from './journey'
import { degreesOf, LOCATING, reportedTrack } from './reports'

const PROVIDER = '辰途车联'
const REPORTING = 10
const TAKEN_OFF = 21

/** It tells of the company's own transports only. */
const hasDevice = ({ kind, driver }: Waybill) => kind === 'tms' && driver.vehicle.device === 'online'

/**
 * Refuses a waybill without a device as well as a plate that isn't the one on the waybill. The
 * callers use the result as a waybill straight away, so `refuse` must not return.
 */
function withDevice(call: Call<undefined, { waybillId: string; plateNumber: string }>) {
  const waybill = visibleWaybill(call, call.body.waybillId)
  const isMeant = hasDevice(waybill) && waybill.driver.vehicle.plate === call.body.plateNumber
  return isMeant ? waybill : refuse('该车辆未绑定定位设备')
}

/**
 * The two replies carry the same fix under different names: `velocity`, `direction` and `time`
 * here, `speed`, `angle` and `reportTime` for the phone. Speeds are in km/h and directions in
 * degrees from north.
 */
const byDevice = (fix: Fix) => ({
  ...degreesOf(fix),
  velocity: fix.speed,
  direction: fix.heading,
  time: timeText(fix.at),
})
const byPhone = (fix: Fix) => ({
  ...degreesOf(fix),
  speed: fix.speed,
  angle: fix.heading,
  reportTime: timeText(fix.at),
})

const GPS = '/gateway/rdk-gps'
const sources = area()

sources.on<typeof queryDeviceServiceProvider>(
  `${GPS}/device-track/query-device-svcprovider`,
  'waybills.deviceTrack',
  call => {
    const waybill = visibleWaybill(call, call.body.waybillId)
    // Once the waybill is paid, its device counts as taken off. A waybill with no payment yet is
    // still reporting. Without a device the status is dropped and the answer is null.
    const status = waybill.payment?.status === 'paid' ? TAKEN_OFF : REPORTING
    return ok(hasDevice(waybill) ? { deviceSvcproverName: PROVIDER, status } : null)
  },
)

sources.on<typeof queryDeviceLocation>(
  `${GPS}/device-track/query-device-location`,
  'waybills.deviceTrack',
  call => {
    // There is no fix before the driver has accepted the waybill. The call then succeeds without a
    // position.
    const fix = positionOf(withDevice(call))
    return ok(fix && byDevice(fix))
  },
)

sources.on<typeof queryDeviceTrack>(
  `${GPS}/device-track/query-device-track`,
  'waybills.deviceTrack',
  call => {
    const { startDate: from, endDate: until } = call.body
    return ok(reportedTrack(call, withDevice(call), { from, until, every: 2 }).map(byDevice))
  },
)

// The phone needs no device on the vehicle, so this works for waybills that `withDevice` would
// refuse.
sources.on<typeof queryDriverLocation>(`${GPS}/driver-track/query-driver-location`, LOCATING, call => {
  const fix = positionOf(visibleWaybill(call, call.body.waybillId))
  return ok(fix && byPhone(fix))
})

sources.on<typeof queryDriverHistoryTrack>(`${GPS}/driver-track/his-track`, LOCATING, call => {
  const { waybillId, driverId, startDate: from, endDate: until } = call.body
  const waybill = visibleWaybill(call, waybillId)
  // The result of `refuse` isn't returned, so it has to end the call by itself. Otherwise the
  // track would be sent in spite of the mismatch.
  if (waybill.driver.id !== driverId) refuse('司机与运单不符')
  return ok(reportedTrack(call, waybill, { from, until, every: 4 }).map(byPhone))
})

export default sources
