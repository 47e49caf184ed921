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
import { ownRows, removeRow } from '../../own-rows'
import { trade } from '../../trade/book'
import { seedBans, seedDrivers, type Ban, type Driver } from './drivers-seed'

export const DRIVER_TYPES = { platform: '10', own: '20', familiar: '30' }

/** The drivers of each company, and those among them whom it has banned. */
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
  seed: () => ({ byCompany: new Map([['61001', seedDrivers()]]), bans: new Map([['61001', seedBans()]]) }),
})

const asCapacity = ({ id, name, phone, relation, hasValidPapers, vehicle }: Driver) => ({
  driverId: id,
  driverCapacityRelationId: `R${id}`,
  driverName: name,
  driverPhoneNumber: phone,
  driverType: DRIVER_TYPES[relation],
  idCardValidStatus: hasValidPapers ? '30' : '20',
  plateNo: vehicle.plate,
  plateColor: vehicle.plateColor,
  carType: vehicle.type,
  carLength: String(vehicle.length),
})

type Asking<Body> = Call<{ byCompany: Map<string, Driver[]>; bans: Map<string, Ban[]> }, Body>

const ON_THE_WAY = ['loading', 'loaded', 'unloading']

const onWayFlagOf = ({ of }: Pick<Call<unknown>, 'of'>, plate: string) =>
  of(trade).waybills.some(
    ({ driver, status }) => driver.vehicle.plate === plate && ON_THE_WAY.includes(status),
  )
    ? '20'
    : '10'

function findDrivers(call: Asking<Parameters<typeof capacity>[0]>) {
  const { state, user, body } = call
  const keyword = body.filterModel.driverNameOrPhoneNumber
  const banned = new Set(ownRows(state.bans, user).map(ban => ban.driverId))
  const found = ownRows(state.byCompany, user).filter(
    ({ id, name, phone, vehicle }) =>
      !banned.has(id) && [name, phone, vehicle.plate].some(text => text.includes(keyword.toUpperCase())),
  )
  return found.map(driver => ({ ...asCapacity(driver), onWayFlag: onWayFlagOf(call, driver.vehicle.plate) }))
}

drivers.on<typeof capacity>('S /capacity/capacity-query', call => page(findDrivers(call), call.body))

drivers.on<typeof pageQueryAssignableDriver>(
  '/gateway/pvx-user/company-capacity/page-query-assignable-driver',
  call => page(findDrivers(call), call.body),
)

drivers.on<typeof queryCarList>('S /car/query-car-list', call => {
  const { plateNo, driverCode } = call.body.filterModel
  const cars = ownRows(call.state.byCompany, call.user)
    .filter(
      ({ id, vehicle }) =>
        (!driverCode || id === driverCode) && vehicle.plate.includes(plateNo.toUpperCase()),
    )
    .map(({ id, vehicle: { plate, plateColor } }) => ({
      id: `C${id}`,
      driverCode: id,
      plateNo: plate,
      plateColor,
      onWayFlag: onWayFlagOf(call, plate),
    }))
  return page(cars, call.body)
})

drivers.on<typeof queryVehicleTransportLicense>(
  '/gateway/pvx-user/capacity/batch-get-by-plate-no-and-color',
  ({ state, user, body }) =>
    ok(
      ownRows(state.byCompany, user)
        .filter(({ vehicle }) => body.queryList.some(({ plateNo }) => plateNo === vehicle.plate))
        .map(({ vehicle }) => ({
          plateNo: vehicle.plate,
          plateColor: vehicle.plateColor,
          isColdChain: vehicle.type === '冷藏车',
        })),
    ),
)

drivers.on<typeof pageQueryBlacklist>('S /blacklist/page-query', ({ state, user, body }) => {
  const rows = ownRows(state.bans, user).map(({ id, driverId, reason, at }) => ({
    id,
    userName: ownRows(state.byCompany, user).find(driver => driver.id === driverId)?.name,
    blackReason: reason,
    blackTime: dayjs(at).format('YYYY-MM-DD HH:mm:ss'),
  }))
  return page(rows, body)
})

const isBanned = ({ state, user, text }: Asking<{ driverId: string }>) =>
  ownRows(state.bans, user).some(({ driverId }) => driverId === text('driverId'))

drivers.on<typeof checkDriverBlacklist>('S /blacklist/check-driver', call => ok(isBanned(call)))

drivers.on<typeof createBlacklist>('S /blacklist/create', 'blacklist.add', call => {
  const { state, user, text } = call
  if (isBanned(call)) return fail('当前司机已被企业拉黑')
  if (!text('reason')) return fail('请选择原因')
  ownRows(state.bans, user).unshift({
    id: randomUUID(),
    driverId: text('driverId'),
    reason: text('reason'),
    at: new Date(),
  })
  return ok()
})

drivers.on<typeof removeBlacklist>('S /blacklist/remove', 'blacklist.remove', ({ state, user, text }) =>
  removeRow(ownRows(state.bans, user), ({ id }) => id === text('blacklistId'))
    ? ok()
    : fail('该司机不在黑名单中'),
)

export default drivers
