// The drivers and vehicles that a company's transport management can put on a waybill.
import type * as api from '../../../src/api/waybills/tms/parties'
import { fail, ok, page } from '../../answer'
import { area, type Call } from '../../area'
import { ownRows } from '../../own-rows'
import { holds } from '../../trade/entries'
import drivers from '../cargo/drivers'
import { NO_VEHICLE, type Driver } from '../cargo/drivers-seed'

type Vehicle = Driver['vehicle']

const AVAILABLE = '11'

/** A waybill's form leads to both. */
const WRITING = ['waybills.create', 'waybills.resend', 'waybills.edit', 'carrierOrders'] as const

/** From the codes of the form that adds a vehicle to the book's. */
const PLATE_COLORS: Record<string, string> = { 1: '2', 2: '1', 3: '4', 4: '93', 5: '5', 6: '3' }
// prettier-ignore
const TYPES: Record<string, string> = { 1: '高栏车', 2: '厢式车', 3: '罐式车', 4: '平板车', 5: '平板车', 6: '冷藏车', 7: '自卸车' }

/** By the plate of the vehicle that usually pulls it. */
const TRAILERS: Record<string, string | undefined> = {
  苏E3M907: '苏E6215挂',
  苏B6T582: '苏B0938挂',
  皖K2H639: '皖K7742挂',
}

/** Who has an account on the platform, and can therefore be named by their number alone. */
const KNOWN_NAMES: Record<string, string | undefined> = { '13951106628': '周海波' }

/** What each company has added here, beside the drivers whom it knows from the platform. */
const fleet = area({
  seed: () => ({
    lastId: 7_655_000,
    drivers: new Map<string, Driver[]>(),
    vehicles: new Map<string, Vehicle[]>(),
  }),
})

type Asking = Pick<Call<unknown>, 'of' | 'user'>

export const driversOf = ({ of, user }: Asking) => [
  ...ownRows(of(fleet).drivers, user),
  ...ownRows(of(drivers).byCompany, user).filter(({ relation }) => relation !== 'platform'),
]

/** With the trailers. */
export function vehiclesOf(call: Asking) {
  const driven = driversOf(call).flatMap(({ vehicle }) => (vehicle.plate ? vehicle : []))
  const pulled = driven.flatMap(vehicle => {
    const plate = TRAILERS[vehicle.plate]
    return plate ? { ...vehicle, plate } : []
  })
  return [...ownRows(call.of(fleet).vehicles, call.user), ...driven, ...pulled]
}

const isTrailer = ({ plate }: Vehicle) => plate.endsWith('挂')

const asCar = ({ plate, plateColor, type }: Vehicle) => ({
  carCapacityRelationId: `R${plate}`,
  carCode: plate,
  plateNo: plate,
  plateColor,
  carType: type,
  state: AVAILABLE,
})

function usualTrailerOf(call: Asking, plate: string) {
  const trailer = vehiclesOf(call).find(vehicle => vehicle.plate === TRAILERS[plate])
  return trailer && asCar(trailer)
}

const usualVehicleOf = (call: Asking, relationId?: string) =>
  driversOf(call).find(({ id, vehicle }) => `R${id}` === relationId && vehicle.plate)?.vehicle

const findCars = (call: Asking, plateNo: string | undefined, wantsTrailers: boolean) =>
  vehiclesOf(call).filter(one => isTrailer(one) === wantsTrailers && holds(plateNo?.toUpperCase(), one.plate))

/** The field for the number finds names, too. */
fleet.on<typeof api.queryCompanyDrivers>('S /company-driver/query', call => {
  const rows = driversOf(call)
    .filter(({ name, phone }) =>
      [name, phone].some(text => holds(call.body.filterModel.driverPhoneNumber, text)),
    )
    .map(({ id, name, phone }) => ({
      driverCapacityRelationId: `R${id}`,
      driverCode: id,
      driverName: name,
      driverPhoneNumber: phone,
      state: AVAILABLE,
    }))
  return page(rows, call.body)
})

fleet.on<typeof api.queryCompanyCars>('S /company-car/query', call => {
  const { plateNo, trailerType } = call.body.filterModel
  return page(findCars(call, plateNo, trailerType === '3').map(asCar), call.body)
})

/** The driver's own comes first. */
fleet.on<typeof api.queryCompanyCarsWithDefaults>(
  'S /company-car/query-include-default-and-usual-car',
  call => {
    const { plateNo, driverCapacityRelationId } = call.body.filterModel
    const usual = usualVehicleOf(call, driverCapacityRelationId)
    const cars = findCars(call, plateNo, false).sort(
      (one, other) => Number(other === usual) - Number(one === usual),
    )
    return page(cars.map(asCar), call.body)
  },
)

fleet.on<typeof api.queryDriverDefaultCar>('S /capacity-company-default-car/query-default-car', call => {
  const usual = usualVehicleOf(call, call.body.driverCapacityRelationId)
  return ok(usual ? { ...asCar(usual), trailer: usualTrailerOf(call, usual.plate) } : null)
})

fleet.on<typeof api.queryDefaultTrailer>('S /company-car/query-default-trailer', call =>
  ok(usualTrailerOf(call, call.text('carCapacityRelationId').slice(1)) ?? null),
)

fleet.on<typeof api.addOwnDriver>('/gateway/pvx-user/capacity/own-driver-add', WRITING, call => {
  const { state, user, text } = call
  const phone = text('driverPhoneNumber')
  if (!/^1\d{10}$/.test(phone)) return fail('手机号格式不正确')
  if (driversOf(call).some(driver => driver.phone === phone)) return fail('该司机已存在')
  ownRows(state.drivers, user).unshift({
    id: String(++state.lastId),
    name: KNOWN_NAMES[phone] ?? `司机${phone.slice(-4)}`,
    phone,
    relation: text('driverType') === '20' ? 'own' : 'familiar',
    hasValidPapers: true,
    vehicle: NO_VEHICLE,
  })
  return ok()
})

fleet.on<typeof api.saveCompanyOwnedCar>('S /company-car/save-company-owned-car', WRITING, call => {
  const { state, user, text } = call
  const [plate, plateColor, type] = [
    text('plateNo').toUpperCase(),
    PLATE_COLORS[text('plateColor')],
    TYPES[text('carType')],
  ]
  if (!plate || !plateColor || !type) return fail('车辆信息不完整')
  if (vehiclesOf(call).some(vehicle => vehicle.plate === plate)) return fail('该车辆已存在')
  ownRows(state.vehicles, user).unshift({ plate, plateColor, type, length: 13 })
  return ok()
})

export default fleet
