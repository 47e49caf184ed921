/*
 * Turns vehicles and drivers into points for the map. A vehicle gives up to one point for each
 * source and a driver at most one; whatever has no usable coordinate gives undefined, which list
 * builders drop.
 */
import type { CapacityDriver } from '@/api/tracks/pool'
import type { Coordinate } from '@/kit/map'
import { driverKeyOf, nameOf, readDriverCoordinate } from './drivers'
import { SOURCES, type Source, type Vehicle } from './vehicles'

interface Point extends Coordinate {
  /**
   * Has to differ between points: a vehicle's key is followed by the source, so its device and
   * platform points don't collide.
   */
  key: string
  /** For those who can't see it. */
  name: string
}

export type VehiclePoint = Point & { vehicle: Vehicle; source: Source }
export type DriverPoint = Point & { driver: CapacityDriver }
export type CapacityMapPoint = VehiclePoint | DriverPoint

export function vehiclePoint(vehicle: Vehicle, source: Source): VehiclePoint | undefined {
  const coordinate = vehicle[source]?.coordinate
  const name = `${vehicle.record.plateNo} ${source === 'device' ? '设备' : '车辆'}位置`
  // The coordinate is tested as an object, so a longitude or latitude of 0 alone wouldn't drop the
  // point.
  return coordinate && { ...coordinate, key: `${vehicle.key} ${source}`, name, vehicle, source }
}

/** One for each of its positions. */
export const vehiclePoints = (vehicle: Vehicle) =>
  SOURCES.flatMap(source => vehiclePoint(vehicle, source) ?? [])

export function driverPoint(driver: CapacityDriver): DriverPoint | undefined {
  const coordinate = readDriverCoordinate(driver)
  // The driver's record goes along, so whoever handles the point needn't look it up by key.
  return coordinate && { ...coordinate, key: driverKeyOf(driver), name: `${nameOf(driver)} 位置`, driver }
}
