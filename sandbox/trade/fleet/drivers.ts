// The platform's drivers, and what each company has of them. Whoever chooses, locates or plays one asks here.
import { refuse } from '../../answer'
import { removeRow } from '../../people/own-rows'
import { nextId } from '../entries'
import type { Trade } from '../records'
import type { KnownDriver, Vehicle } from './records'

/** For a driver without a vehicle, and a waybill for which none has been chosen. */
export const NO_VEHICLE: Vehicle = { plate: '', plateColor: '', type: '', length: 0 }

export const isTrailer = ({ plate }: Vehicle) => plate.endsWith('挂')

/** The stored record itself, so callers can change it. */
export function fleetOf({ fleets }: Trade, owner: string) {
  const fleet = fleets.get(owner) ?? { drivers: [], vehicles: [], bans: [] }
  fleets.set(owner, fleet)
  return fleet
}

export const driverOf = ({ drivers }: Trade, id: string) =>
  drivers.find(driver => driver.id === id) ?? refuse('司机不存在')

/** A driver as this company has them. */
export const knownDriver = (trade: Trade, owner: string, id: string): KnownDriver => ({
  ...driverOf(trade, id),
  relation: fleetOf(trade, owner).drivers.find(known => known.id === id)?.relation ?? 'platform',
})

export const driversOf = (trade: Trade, owner: string) =>
  fleetOf(trade, owner).drivers.map(({ id }) => knownDriver(trade, owner, id))

/** Without those whom it has only found on the platform. */
export const crewOf = (trade: Trade, owner: string) =>
  driversOf(trade, owner).filter(({ relation }) => relation !== 'platform')

const trailerOf = ({ plateColor, type, length, trailer = '' }: Vehicle): Vehicle => ({
  plate: trailer,
  plateColor,
  type,
  length,
})

/** What these drivers and the company have, with the trailers. */
export function vehiclesOf(trade: Trade, owner: string, drivers = crewOf(trade, owner)) {
  const driven = drivers.filter(({ vehicle }) => vehicle.plate)
  return [
    ...driven.map(driver => ({ vehicle: driver.vehicle, driver })),
    ...fleetOf(trade, owner).vehicles.map(vehicle => ({ vehicle, driver: undefined })),
    ...driven.flatMap(({ vehicle }) =>
      vehicle.trailer ? { vehicle: trailerOf(vehicle), driver: undefined } : [],
    ),
  ]
}

/** Anybody's on the platform, or the company's own. */
export const findVehicle = (trade: Trade, owner: string, plate: string | undefined) =>
  [...fleetOf(trade, owner).vehicles, ...trade.drivers.map(({ vehicle }) => vehicle)].find(
    vehicle => plate && vehicle.plate === plate,
  )

/** Finds the driver by the phone number, or registers a new one. */
export function addDriver(trade: Trade, owner: string, phone: string, relation: 'own' | 'familiar') {
  const { drivers } = fleetOf(trade, owner)
  if (crewOf(trade, owner).some(driver => driver.phone === phone)) refuse('该司机已存在')
  let driver = trade.drivers.find(one => one.phone === phone)
  if (!driver) {
    const name = `司机${phone.slice(-4)}`
    driver = { id: nextId(trade), name, phone, hasValidPapers: true, vehicle: NO_VEHICLE }
    trade.drivers.push(driver)
  }
  const { id } = driver
  removeRow(drivers, known => known.id === id)
  drivers.unshift({ id, relation })
}

export function addVehicle(trade: Trade, owner: string, vehicle: Vehicle) {
  if (vehiclesOf(trade, owner).some(known => known.vehicle.plate === vehicle.plate)) refuse('该车辆已存在')
  fleetOf(trade, owner).vehicles.unshift(vehicle)
}

/** A company's own driver who has none keeps the first of its vehicles that they are given. */
export function settleIn(trade: Trade, owner: string, { id, relation, vehicle }: KnownDriver) {
  const driver = driverOf(trade, id)
  const { vehicles } = fleetOf(trade, owner)
  if (driver.vehicle.plate || relation !== 'own') return
  if (removeRow(vehicles, ({ plate }) => plate === vehicle.plate)) driver.vehicle = vehicle
}
