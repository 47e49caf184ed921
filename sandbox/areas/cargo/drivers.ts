import dayjs from 'dayjs'
import type { capacity, pageQueryBlacklist, removeBlacklist } from '../../../src/api/cargo/drivers'
import type { queryVehicleTransportLicense } from '../../../src/api/cargo/vehicles'
import { fail, ok, page } from '../../answer'
import { area } from '../../area'
import { ownRows, removeRow } from '../../own-rows'
import { seedBans, seedDrivers, type Driver } from './drivers-seed'

export const DRIVER_TYPES = { platform: '10', own: '20', familiar: '30' }

/** The drivers of each company, and those among them whom it has banned. */
const drivers = area({
  tables: { functions: ['164270394315503', '164276202293129'].map(id => ({ id })) },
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

drivers.on<typeof capacity>('S /capacity/capacity-query', ({ state, user, body }) => {
  const keyword = body.filterModel.driverNameOrPhoneNumber
  const banned = new Set(ownRows(state.bans, user).map(ban => ban.driverId))
  const found = ownRows(state.byCompany, user).filter(
    ({ id, name, phone }) => !banned.has(id) && (name.includes(keyword) || phone.includes(keyword)),
  )
  return page(found.map(asCapacity), body)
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

drivers.on<typeof removeBlacklist>('S /blacklist/remove', ({ state, user, text }) =>
  removeRow(ownRows(state.bans, user), ({ id }) => id === text('blacklistId'))
    ? ok()
    : fail('该司机不在黑名单中'),
)

export default drivers
