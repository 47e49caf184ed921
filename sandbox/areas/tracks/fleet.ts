// The vehicles of a company's pool and where they are: on their waybill's road, or else parked.
import type { Call } from '../../area'
import type { Point } from '../../outside/maps/geometry'
import { places } from '../../outside/maps/places'
import { roadPoints } from '../../outside/maps/road'
import { ownRows } from '../../own-rows'
import { trade, waybillsOf } from '../../trade/book'
import type { Waybill, WaybillStatus } from '../../trade/records'
import { DEMO } from '../../trade/seed/rows'
import drivers from '../cargo/drivers'
import type { Driver } from '../cargo/drivers-seed'
import { positionOf, type Fix } from './journey'

export interface Lorry extends Pick<Driver, 'vehicle'> {
  isOwn: boolean
  /** One without an id hasn't registered: they can't be given a load, and report no position. */
  driver?: Pick<Driver, 'name' | 'phone'> & { id?: string }
  device?: 'online' | 'offline'
  /** Only heavy lorries report to the platform. */
  isKnownToPlatform: boolean
  parkedAt: Point
  waybill?: Waybill
}

const ON_A_TRIP: WaybillStatus[] = ['accepted', 'loading', 'loaded', 'unloading']
const YELLOW = '1'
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

/** On the roads between the yards, each at a spot of its own. */
function parkingSpot(index: number) {
  const road = roadPoints(YARDS[index % YARDS.length], YARDS[(index + 2) % YARDS.length])
  return road[Math.floor(((index * 0.618) % 1) * road.length)]
}

type Spare = Pick<Lorry, 'vehicle' | 'driver' | 'device'>

const spare = (plate: string, type: string, length: number, more: Omit<Spare, 'vehicle'>): Spare => ({
  vehicle: { plate, plateColor: YELLOW, type, length },
  ...more,
})

/** The demo company's lorries that no registered driver has. */
export const seedSpares = () => [
  spare('苏E6P158', '平板车', 13, { device: 'online', driver: { name: '赵国庆', phone: '13915620874' } }),
  spare('苏E9T342', '高栏车', 9.6, { device: 'offline' }),
  spare('苏E2C775', '厢式车', 4.2, { driver: { name: '钱卫东', phone: '13806218459' } }),
]

export const madeUpSpares = (count: number) =>
  Array.from({ length: count }, (_, index) => spare(`苏E${70_001 + index}`, '平板车', 13, {}))

export function fleetOf(call: Pick<Call<unknown>, 'of' | 'user'>, spares: Spare[]): Lorry[] {
  const { of, user } = call
  const trips = waybillsOf(of(trade), user).filter(({ status }) => ON_A_TRIP.includes(status))
  const driven = ownRows(of(drivers).byCompany, user)
    .filter(({ relation }) => relation !== 'platform')
    .map(driver => {
      const isOwn = driver.relation === 'own'
      const his = trips.filter(waybill => waybill.driver.id === driver.id)
      const waybill = his.find(({ status }) => status === 'loaded') ?? his[0]
      return {
        vehicle: driver.vehicle,
        driver,
        isOwn,
        waybill,
        device: isOwn ? ('online' as const) : undefined,
      }
    })
  const undriven = user.company?.companyId === DEMO.companyId ? spares : []
  return [...driven, ...undriven.map(lorry => ({ ...lorry, isOwn: true }))].map((lorry, index) => ({
    ...lorry,
    isKnownToPlatform: lorry.vehicle.length >= SHORTEST_HEAVY_LORRY,
    parkedAt: parkingSpot(index),
  }))
}

export const fixOf = ({ waybill, parkedAt }: Lorry, at: Date): Fix =>
  (waybill && positionOf(waybill, at)) ?? {
    point: parkedAt,
    speed: 0,
    heading: Math.round(parkedAt[0] * 1e5) % 360,
    at,
  }
