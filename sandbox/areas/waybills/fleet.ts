// The drivers and vehicles that a company's transport management can put on a waybill.
import type * as api from '../../../src/api/waybills/tms/parties'
import { fail, ok, page } from '../../answer'
import { area, type Call } from '../../area'
import { ownerOf } from '../../people/own-rows'
import { trade } from '../../trade/book'
import { holds } from '../../trade/entries'
import { addDriver, addVehicle, crewOf, isTrailer, vehiclesOf } from '../../trade/fleet/drivers'
import type { Vehicle } from '../../trade/fleet/records'
import { isPhone } from '../account/login'

const AVAILABLE = '11'

/** A waybill's form leads to both. */
const WRITING = ['waybills.create', 'waybills.resend', 'waybills.edit', 'carrierOrders'] as const

/** From the codes of the form that adds a vehicle to the book's. */
const PLATE_COLORS: Record<string, string> = { 1: '2', 2: '1', 3: '4', 4: '93', 5: '5', 6: '3' }
// prettier-ignore
const TYPES: Record<string, string> = { 1: '高栏车', 2: '厢式车', 3: '罐式车', 4: '平板车', 5: '平板车', 6: '冷藏车', 7: '自卸车' }

const fleet = area()

/**
 * Just the two parts of a call that the lookups below need, so code outside this area can ask for
 * a company's fleet without having a whole request at hand.
 */
type Asking = Pick<Call<unknown>, 'of' | 'user'>

export const ownDrivers = ({ of, user }: Asking) => crewOf(of(trade), ownerOf(user))

export const ownVehicles = ({ of, user }: Asking) =>
  vehiclesOf(of(trade), ownerOf(user)).map(({ vehicle }) => vehicle)

/**
 * The relation id is the plate behind an "R": plate 沪A12345 becomes R沪A12345. The query for the
 * default trailer cuts that letter off again, so the two must change together.
 */
const asCar = ({ plate, plateColor, type }: Vehicle) => ({
  carCapacityRelationId: `R${plate}`,
  carCode: plate,
  plateNo: plate,
  plateColor,
  carType: type,
  state: AVAILABLE,
})

/**
 * Two lookups in the company's own vehicles: the tractor's record names the plate of its trailer,
 * then that plate leads to the trailer's own record. An unknown tractor, or one whose trailer is
 * not in the list, gives undefined.
 */
function usualTrailerOf(call: Asking, tractor: string) {
  const vehicles = ownVehicles(call)
  const pulled = vehicles.find(({ plate }) => plate === tractor)?.trailer
  const trailer = vehicles.find(({ plate }) => plate === pulled)
  return trailer && asCar(trailer)
}

/**
 * Matches the id that the driver query hands out, "R" and the driver's id. A driver whose vehicle
 * has an empty plate counts as having no usual vehicle, and so does a missing relation id.
 */
const usualVehicleOf = (call: Asking, relationId?: string) =>
  ownDrivers(call).find(({ id, vehicle }) => `R${id}` === relationId && vehicle.plate)?.vehicle

/**
 * Trailers and other vehicles never mix in one result. What was typed is put into capitals first,
 * because saving a vehicle here stores its plate in capitals.
 */
const findCars = (call: Asking, plateNo: string | undefined, wantsTrailers: boolean) =>
  ownVehicles(call).filter(
    one => isTrailer(one) === wantsTrailers && holds(plateNo?.toUpperCase(), one.plate),
  )

/** The field for the number finds names, too. */
fleet.on<typeof api.queryCompanyDrivers>('S /company-driver/query', call => {
  const rows = ownDrivers(call)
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
  // Trailer type "3" asks for the trailers; any other value, or none, lists the vehicles that are
  // not trailers.
  const { plateNo, trailerType } = call.body.filterModel
  return page(findCars(call, plateNo, trailerType === '3').map(asCar), call.body)
})

/** The driver's own comes first. */
fleet.on<typeof api.queryCompanyCarsWithDefaults>(
  'S /company-car/query-include-default-and-usual-car',
  call => {
    const { plateNo, driverCapacityRelationId } = call.body.filterModel
    const usual = usualVehicleOf(call, driverCapacityRelationId)
    // The usual vehicle gives -1 against any other and moves to the front; two others give 0 and
    // keep their order. They are compared by identity, so both lookups must hand out the same
    // vehicle object. The filter has made a new array, which makes sorting in place harmless to
    // the book.
    const cars = findCars(call, plateNo, false).sort(
      (one, other) => Number(other === usual) - Number(one === usual),
    )
    return page(cars.map(asCar), call.body)
  },
)

fleet.on<typeof api.queryDriverDefaultCar>('S /capacity-company-default-car/query-default-car', call => {
  // A driver without a usual vehicle gets null, not an empty car.
  const usual = usualVehicleOf(call, call.body.driverCapacityRelationId)
  return ok(usual ? { ...asCar(usual), trailer: usualTrailerOf(call, usual.plate) } : null)
})

fleet.on<typeof api.queryDefaultTrailer>('S /company-car/query-default-trailer', call =>
  ok(usualTrailerOf(call, call.text('carCapacityRelationId').slice(1)) ?? null),
)

fleet.on<typeof api.addOwnDriver>('/gateway/pvx-user/capacity/own-driver-add', WRITING, call => {
  const { of, user, text } = call
  // The number is checked before the book is touched. Driver type "20" is entered as "own", any
  // other value as "familiar".
  const phone = text('driverPhoneNumber')
  if (!isPhone(phone)) return fail('手机号格式不正确')
  addDriver(of(trade), ownerOf(user), phone, text('driverType') === '20' ? 'own' : 'familiar')
  return ok()
})

fleet.on<typeof api.saveCompanyOwnedCar>('S /company-car/save-company-owned-car', WRITING, call => {
  const { of, user, text } = call
  const plate = text('plateNo').toUpperCase()
  // A code missing from either table gives undefined and is refused below together with an empty
  // plate. Colour "2" with type "6", for example, is stored as colour "1" and 冷藏车.
  const plateColor = PLATE_COLORS[text('plateColor')]
  const type = TYPES[text('carType')]
  if (!plate || !plateColor || !type) return fail('车辆信息不完整')
  addVehicle(of(trade), ownerOf(user), { plate, plateColor, type, length: 13 })
  return ok()
})

export default fleet
