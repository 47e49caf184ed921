/*
 * Lists the drivers and vehicles that a company can choose from, and keeps its bans. The handlers
 * reach the trade book through small lookups that narrow it to the caller's owner, and both driver
 * searches share one function. Bans live in the fleet record of the trade area, not in a state of
 * this one, so adding and removing have to change that array in place. A ban hides a driver from
 * the searches but doesn't affect the vehicle lists.
 */
import { randomUUID } from 'node:crypto'
import dayjs from 'dayjs'
import type {
  capacity,
  checkDriverBlacklist,
  createBlacklist,
  pageQueryAssignableDriver,
  pageQueryBlacklist,
  removeBlacklist,
} from '../../../src/api/cargo/drivers'
import type { queryCarList, queryVehicleTransportLicense } from '../../../src/api/cargo/vehicles'
import { fail, ok, page } from '../../answer'
import { area, type Call } from '../../area'
import { ownerOf, removeRow } from '../../people/own-rows'
import { trade } from '../../trade/book'
import { DRIVER_TYPE_CODES } from '../../trade/codes'
import { driverOf, driversOf, fleetOf, isTrailer, vehiclesOf } from '../../trade/fleet/drivers'
import type { KnownDriver } from '../../trade/fleet/records'

/** The drivers whom a company can choose, and those whom it has banned. */
const drivers = area({
  tables: {
    dictionaries: {
      black_resaon_enum: {
        '10': '接单后无故不来装货',
        '20': '临时加价',
        '30': '货物损坏或丢失',
        '40': '服务态度恶劣',
        '50': '车辆或司机与约定不符',
      },
      real_name_cert_status: { '10': '未认证', '20': '认证中', '30': '已认证', '40': '认证失败' },
    },
  },
})

/**
 * The relation's id is made from the driver's, 7650001 becoming R7650001, so no separate record of
 * it is needed.
 */
const asCapacity = ({ id, name, phone, relation, hasValidPapers, vehicle }: KnownDriver) => ({
  driverId: id,
  driverCapacityRelationId: `R${id}`,
  driverName: name,
  driverPhoneNumber: phone,
  driverType: DRIVER_TYPE_CODES[relation],
  idCardValidStatus: hasValidPapers ? '30' : '20',
  plateNo: vehicle.plate,
  plateColor: vehicle.plateColor,
  carType: vehicle.type,
  carLength: String(vehicle.length),
})

/**
 * The body is unknown by default, so the lookups below accept the call of any handler here.
 */
type Asking<Body = unknown> = Call<unknown, Body>

const ownDrivers = ({ of, user }: Asking) => driversOf(of(trade), ownerOf(user))
/**
 * Vehicles are worked out together with the drivers, so each row can carry its driver; some have
 * none.
 */
const ownVehicles = (call: Asking) => vehiclesOf(call.of(trade), ownerOf(call.user), ownDrivers(call))
const bansOf = ({ of, user }: Asking) => fleetOf(of(trade), ownerOf(user)).bans

const ON_THE_WAY = ['loading', 'loaded', 'unloading']

/**
 * Looks through the waybills of the whole book, not only the caller's, so a vehicle that is out
 * for another company counts as on its way too. The plate is what links them: drivers who share a
 * vehicle share the flag.
 */
const onWayFlagOf = ({ of }: Asking, plate: string) =>
  of(trade).waybills.some(
    ({ driver, status }) => driver.vehicle.plate === plate && ON_THE_WAY.includes(status),
  )
    ? '20'
    : '10'

/**
 * Reads the bans once, then matches the keyword against name, phone and plate. In upper case,
 * 'e8k' finds 苏E8K216; an empty keyword finds everyone who isn't banned.
 */
function findDrivers(call: Asking<Parameters<typeof capacity>[0]>) {
  const keyword = call.body.filterModel.driverNameOrPhoneNumber
  const banned = bansOf(call).map(({ driverId }) => driverId)
  const found = ownDrivers(call).filter(
    ({ id, name, phone, vehicle }) =>
      !banned.includes(id) && [name, phone, vehicle.plate].some(text => text.includes(keyword.toUpperCase())),
  )
  // The waybills are searched once for each driver found, before the page is cut, so a wide search
  // costs more than its page shows.
  return found.map(driver => ({ ...asCapacity(driver), onWayFlag: onWayFlagOf(call, driver.vehicle.plate) }))
}

drivers.on<typeof capacity>('S /capacity/capacity-query', call => page(findDrivers(call), call.body))

drivers.on<typeof pageQueryAssignableDriver>(
  '/gateway/pvx-user/company-capacity/page-query-assignable-driver',
  call => page(findDrivers(call), call.body),
)

// Without a driver code all vehicles but trailers are listed; with one, those without a driver
// drop out as well. The plate serves as the id.
drivers.on<typeof queryCarList>('S /car/query-car-list', call => {
  const { plateNo, driverCode } = call.body.filterModel
  const cars = ownVehicles(call)
    .filter(
      ({ vehicle, driver }) =>
        !isTrailer(vehicle) &&
        (!driverCode || driver?.id === driverCode) &&
        vehicle.plate.includes(plateNo.toUpperCase()),
    )
    .map(({ vehicle: { plate, plateColor }, driver }) => ({
      id: plate,
      driverCode: driver?.id,
      plateNo: plate,
      plateColor,
      onWayFlag: onWayFlagOf(call, plate),
    }))
  return page(cars, call.body)
})

// Compares plates only and takes the colour from the vehicle's record. A plate that isn't among
// the caller's vehicles is left out, so the answer can be shorter than the query.
drivers.on<typeof queryVehicleTransportLicense>(
  '/gateway/pvx-user/capacity/batch-get-by-plate-no-and-color',
  call =>
    ok(
      ownVehicles(call)
        .filter(({ vehicle }) => call.body.queryList.some(({ plateNo }) => plateNo === vehicle.plate))
        .map(({ vehicle }) => ({
          plateNo: vehicle.plate,
          plateColor: vehicle.plateColor,
          isColdChain: vehicle.type === '冷藏车',
        })),
    ),
)

drivers.on<typeof pageQueryBlacklist>('S /blacklist/page-query', call => {
  const rows = bansOf(call).map(({ id, driverId, reason, at }) => ({
    id,
    userName: driverOf(call.of(trade), driverId).name,
    blackReason: reason,
    blackTime: dayjs(at).format('YYYY-MM-DD HH:mm:ss'),
  }))
  return page(rows, call.body)
})

/**
 * Checking and adding both ask this, so they agree on who is banned.
 */
const isBanned = (call: Asking<{ driverId: string }>) =>
  bansOf(call).some(({ driverId }) => driverId === call.text('driverId'))

drivers.on<typeof checkDriverBlacklist>('S /blacklist/check-driver', call => ok(isBanned(call)))

drivers.on<typeof createBlacklist>('S /blacklist/create', 'blacklist.add', call => {
  const { of, text } = call
  if (isBanned(call)) return fail('当前司机已被企业拉黑')
  if (!text('reason')) return fail('请选择原因')
  const { id: driverId } = driverOf(of(trade), text('driverId'))
  // Put in front, because the list is served in stored order and the latest ban comes first.
  bansOf(call).unshift({ id: randomUUID(), driverId, reason: text('reason'), at: new Date() })
  return ok()
})

// Takes the id of the ban, not of the driver, and looks only among the caller's own, so another
// company's ban can't be lifted.
drivers.on<typeof removeBlacklist>('S /blacklist/remove', 'blacklist.remove', call =>
  removeRow(bansOf(call), ({ id }) => id === call.text('blacklistId')) ? ok() : fail('该司机不在黑名单中'),
)

export default drivers
