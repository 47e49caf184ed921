/*
 * Builds the drivers and fleets that a trade starts with. The hand-written rows serve twice: as
 * full records among the platform's drivers, and as mere ids with a relation in the demo company's
 * fleet. Bans point to the same rows by name, so names, ids and relations have to stay in step.
 */
import { DEMO_ID } from '../parties'
import { NO_VEHICLE } from './drivers'
import { otherDrivers } from './other-drivers'
import type { Ban, Driver, Fleet, KnownDriver, Vehicle } from './records'

const YELLOW = '1'
const BLUE = '2'
const YELLOW_GREEN = '93'

// prettier-ignore
const ROWS: [name: string, phone: string, KnownDriver['relation'], plate: string, color: string, type: string, length: number][] = [
  ['王建国', '13912730418', 'own', '苏E8K216', YELLOW, '高栏车', 13],
  ['李海涛', '13862594037', 'own', '苏E3M907', YELLOW, '高栏车', 13],
  ['张永强', '15950182764', 'familiar', '苏B6T582', YELLOW, '平板车', 13],
  ['刘德胜', '13705627391', 'familiar', '皖K2H639', YELLOW, '高栏车', 13],
  ['陈志刚', '18662307155', 'familiar', '苏E52718D', YELLOW_GREEN, '高栏车', 13],
  ['杨春雷', '15153946820', 'platform', '鲁Q7C045', YELLOW, '平板车', 17.5],
  ['黄文斌', '13971408266', 'platform', '鄂A9F371', YELLOW, '厢式车', 9.6],
  ['吴小军', '13584926013', 'familiar', '苏U1D864', BLUE, '厢式车', 4.2],
  ['徐长河', '15838271649', 'platform', '豫P5N128', YELLOW, '高栏车', 9.6],
  ['孙立新', '13655713902', 'platform', '浙A4R753', YELLOW, '冷藏车', 6.8],
  ['马俊峰', '18732065481', 'platform', '冀J8B490', YELLOW, '平板车', 13],
  ['胡金宝', '13775349028', 'platform', '苏C2W617', YELLOW, '自卸车', 9.6],
  ['郭大伟', '15255870346', 'platform', '皖S6E235', YELLOW, '高栏车', 13],
  ['何建平', '13915087263', 'platform', '苏E7N583', YELLOW, '高栏车', 13],
  ['郑国良', '13862971540', 'platform', '苏F3G918', YELLOW, '高栏车', 13],
]

/** Of those who usually pull one. */
const TRAILERS: Record<string, string | undefined> = {
  苏E3M907: '苏E6215挂',
  苏B6T582: '苏B0938挂',
  皖K2H639: '皖K7742挂',
}

/**
 * The id follows from the row's position: 7650001 for the first, 7650012 for the twelfth. Moving a
 * row changes ids, two rows of one name would share an id, and an unknown name gives 7650000
 * without an error.
 */
const idOf = (name: string) => String(7_650_001 + ROWS.findIndex(row => row[0] === name))
/**
 * Counted back from the moment of the call, so the data never ages. Fractions work: 6.2 days are 6
 * days and 4.8 hours.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000)

/** Whom the demo company knows. */
const seedDrivers = () =>
  ROWS.map(([name, phone, relation, plate, plateColor, type, length]): Driver => ({
    id: idOf(name),
    name,
    phone,
    hasValidPapers: name !== '马俊峰',
    vehicle: {
      plate,
      plateColor,
      type,
      length,
      trailer: TRAILERS[plate],
      device: relation === 'own' ? 'online' : undefined,
    },
  }))

/** Has no vehicle yet, so nobody gets a quote from them. */
const NEWCOMER: Driver = {
  id: '7655001',
  name: '周海波',
  phone: '13951106628',
  hasValidPapers: true,
  vehicle: NO_VEHICLE,
}

const lorry = (plate: string, type: string, length: number, device?: Vehicle['device']): Vehicle => ({
  plate,
  plateColor: YELLOW,
  type,
  length,
  device,
})

/**
 * A function, so that each caller gets a list of its own: `addVehicle` and `settleIn` change a
 * fleet's list in place.
 */
export const seedVehicles = (): Fleet['vehicles'] => [
  { ...lorry('苏E6P158', '平板车', 13, 'online'), unregistered: { name: '赵国庆', phone: '13915620874' } },
  lorry('苏E9T342', '高栏车', 9.6, 'offline'),
  { ...lorry('苏E2C775', '厢式车', 4.2), unregistered: { name: '钱卫东', phone: '13806218459' } },
]

/**
 * Numbered from 苏E70001, so 3 vehicles end at 苏E70003. Beyond 29,999 vehicles the number would
 * grow to six digits.
 */
export const madeUpVehicles = (count: number) =>
  Array.from({ length: count }, (_, index) => lorry(`苏E${70_001 + index}`, '平板车', 13))

/**
 * The newest first, as a fleet keeps them, so the ids fall as the bans get older.
 */
const seedBans = (): Ban[] => [
  { id: '7660002', driverId: idOf('胡金宝'), reason: '接单后无故取消', at: daysAgo(6.2) },
  { id: '7660001', driverId: idOf('郭大伟'), reason: '中途加价,服务态度差', at: daysAgo(41.1) },
]

/**
 * Only the demo company starts with a fleet; `fleetOf` creates an empty one for any other when
 * first asked. The made-up drivers and the newcomer are in no fleet, so `knownDriver` gives them
 * the relation "platform".
 */
export const seedFleets = () => ({
  drivers: [...seedDrivers(), ...otherDrivers(), NEWCOMER],
  fleets: new Map<string, Fleet>([
    [
      DEMO_ID,
      {
        drivers: ROWS.map(([name, , relation]) => ({ id: idOf(name), relation })),
        vehicles: seedVehicles(),
        bans: seedBans(),
      },
    ],
  ]),
})
