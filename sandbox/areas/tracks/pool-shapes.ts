// A lorry of the pool in the platform's shapes.
import type { CapacityDriver, CapacityPosition, CapacityVehicle } from '../../../src/api/tracks/pool'
import { addressOf } from '../../outside/maps/address'
import { WAYBILL_STATUS_CODES } from '../../trade/codes'
import { timeText } from '../../trade/entries'
import { codeOfVehicle } from '../../trade/fleet/vehicle-types'
import { fixOf, type Employee, type Lorry } from './fleet'

const MINUTE = 60_000
const PROVIDER = 'BD01'
/** How long ago a device last reported. */
const SILENCE = { online: 2 * MINUTE, offline: 26 * 60 * MINUTE }

/** Two receivers in one lorry never quite agree: in degrees. */
const DEVICE_DRIFT = 0.0004

/**
 * Six decimals as text. A device's point is shifted in both directions: 120.5 becomes 120.500400,
 * the platform's stays 120.500000. The address is taken from the unshifted point, so both sources
 * name the same one.
 */
function locationOf(lorry: Lorry | Employee, source: 'platform' | 'device', at: Date) {
  const { point, speed, heading } = fixOf(lorry, at)
  const [lon, lat] = point.map(degrees => (degrees + (source === 'device' ? DEVICE_DRIFT : 0)).toFixed(6))
  return {
    lon,
    lat,
    adr: String(addressOf(point, false).formatted_address),
    utc: +at,
    drc: heading,
    spd: speed,
  }
}

const plateOf = ({ vehicle }: Lorry) => ({ plateNo: vehicle.plate, plateColor: vehicle.plateColor })

/**
 * The provider is added for a device only; spreading false adds nothing.
 */
export const asPosition = (lorry: Lorry, source: 'platform' | 'device', at: Date): CapacityPosition => ({
  ...plateOf(lorry),
  ...locationOf(lorry, source, at),
  ...(source === 'device' && { deviceSvcproverCode: PROVIDER }),
})

/** With the platform's position as it was when somebody last asked for it, or when its device reported, if that was later. */
export function asVehicle(lorry: Lorry, locatedAt: Date): CapacityVehicle {
  const { vehicle, driver, waybill, isOwn, isKnownToPlatform } = lorry
  const { device } = vehicle
  // Undefined for a lorry without a device, which then gets no second location below.
  const reportedAt = device && new Date(Date.now() - SILENCE[device])
  // The later of the two. Located ten minutes ago with an online device, the lorry is shown as of
  // two minutes ago; an offline device last spoke 26 hours ago, so the look-up wins.
  const knownAt = reportedAt && reportedAt > locatedAt ? reportedAt : locatedAt
  // The plate without its first character: 苏E3M907 gives DE3M907.
  const deviceCode = `D${vehicle.plate.slice(1)}`
  return {
    ...plateOf(lorry),
    relationType: isOwn ? '10' : '20',
    carType: codeOfVehicle(vehicle.type),
    carLength: vehicle.length,
    bindDriverName: driver?.name,
    bindDriverPhoneNumber: driver?.phone,
    transitState: waybill ? 'in' : 'out',
    waybillId: waybill?.id,
    waybillStatus: waybill && WAYBILL_STATUS_CODES[waybill.status],
    ...(device && {
      deviceId: deviceCode,
      deviceCode,
      deviceSvcproverCode: PROVIDER,
      deviceStatus: device === 'online' ? '11' : '21',
    }),
    locations: [
      ...(isKnownToPlatform ? [{ type: 1, ...locationOf(lorry, 'platform', knownAt) }] : []),
      ...(reportedAt ? [{ type: 2, ...locationOf(lorry, 'device', reportedAt) }] : []),
    ],
  }
}

/**
 * Signed-in state and position hang together: the time is set at five minutes ago for everyone who
 * has one.
 */
export function asDriver(employee: Employee): CapacityDriver {
  const { id, name, phone, plate } = employee
  const who = { driverName: name, driverPhoneNumber: phone, defCarPlateNo: plate }
  // Without an id there is no position to give, so the answer ends with the name, phone and plate.
  if (!id) return { ...who, loginStatus: '21' }
  const at = new Date(Date.now() - 5 * MINUTE)
  const { lon: longitude, lat: latitude, adr } = locationOf(employee, 'platform', at)
  return { ...who, driverId: id, loginStatus: '11', longitude, latitude, adr, reportTime: timeText(at) }
}
