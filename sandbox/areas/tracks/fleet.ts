// A company's drivers and vehicles and where they are: on their waybill's road, or else parked.
import type { Call } from '../../area'
import type { Point } from '../../outside/maps/geometry'
import { places } from '../../outside/maps/places'
import { roadPoints } from '../../outside/maps/road'
import { ownerOf } from '../../people/own-rows'
import { trade, waybillsOf } from '../../trade/book'
import { crewOf, fleetOf, isTrailer, vehiclesOf } from '../../trade/fleet/drivers'
import type { Driver, Vehicle } from '../../trade/fleet/records'
import type { Waybill, WaybillStatus } from '../../trade/records'
import { positionOf, type Fix } from './journey'

interface Whereabouts {
  waybill?: Waybill
  parkedAt: Point
}

export interface Lorry extends Whereabouts {
  vehicle: Vehicle
  isOwn: boolean
  driver?: Pick<Driver, 'name' | 'phone'>
  /** Only heavy lorries report to the platform. */
  isKnownToPlatform: boolean
}

/** Without an id they aren't registered, and their position is unknown. */
export interface Employee extends Whereabouts, Pick<Driver, 'name' | 'phone'> {
  id?: string
  plate: string
}

const ON_A_TRIP: WaybillStatus[] = ['accepted', 'loading', 'loaded', 'unloading']
/** In metres. */
const SHORTEST_HEAVY_LORRY = 6

const YARDS = [
  '张家港港',
  '南方不锈钢市场',
  '无锡西站物流园区',
  '江阴港',
  '太仓港',
  '上海西北综合物流园区',
].map(name => places.find(place => place.name === name)!.point)

/** On the roads between the yards. Each plate has a spot of its own, whoever joins the fleet. */
function parkingSpot(plate: string) {
  const mark = [...plate].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7)
  const road = roadPoints(YARDS[mark % YARDS.length], YARDS[(mark + 2) % YARDS.length])
  return road[Math.floor(((mark * 0.618) % 1) * road.length)]
}

type Asking = Pick<Call<unknown>, 'of' | 'user'>

/** The trip that is under way, and where the vehicle stands without one. */
function whereabouts({ of, user }: Asking, plate: string, isTheirs: (waybill: Waybill) => boolean) {
  const trips = waybillsOf(of(trade), user).filter(
    waybill => ON_A_TRIP.includes(waybill.status) && isTheirs(waybill),
  )
  const waybill = trips.find(({ status }) => status === 'loaded') ?? trips[0]
  return { waybill, parkedAt: parkingSpot(plate) }
}

export const lorriesOf = (call: Asking) =>
  vehiclesOf(call.of(trade), ownerOf(call.user))
    .filter(({ vehicle }) => !isTrailer(vehicle))
    .map(({ vehicle, driver }): Lorry => ({
      vehicle,
      isOwn: driver?.relation !== 'familiar',
      driver: driver ?? vehicle.unregistered,
      isKnownToPlatform: vehicle.length >= SHORTEST_HEAVY_LORRY,
      ...whereabouts(call, vehicle.plate, waybill => waybill.driver.vehicle.plate === vehicle.plate),
    }))

export function employeesOf(call: Asking): Employee[] {
  const book = call.of(trade)
  const owner = ownerOf(call.user)
  const registered = crewOf(book, owner).filter(({ relation }) => relation === 'own')
  const others = fleetOf(book, owner).vehicles.flatMap(({ plate, unregistered }) =>
    unregistered ? { ...unregistered, plate, parkedAt: parkingSpot(plate) } : [],
  )
  return [
    ...registered.map(({ id, name, phone, vehicle: { plate } }) => ({
      id,
      name,
      phone,
      plate,
      ...whereabouts(call, plate, waybill => waybill.driver.id === id),
    })),
    ...others,
  ]
}

export const fixOf = ({ waybill, parkedAt }: Whereabouts, at: Date): Fix =>
  (waybill && positionOf(waybill, at)) ?? {
    point: parkedAt,
    speed: 0,
    heading: Math.round(parkedAt[0] * 1e5) % 360,
    at,
  }
