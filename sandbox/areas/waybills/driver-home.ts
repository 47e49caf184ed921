/*
 * Serves the profile of a driver: score, level, completed orders, and the papers and measures of
 * the vehicle. Name, papers and vehicle come from the book, while the other figures are calculated
 * from the driver's position in the list of drivers. The same driver therefore gets the same
 * figures on each call for as long as that list keeps its order.
 */
import type {
  getDriverBehaveInfo,
  getDriverHomepage,
  queryDriverHomePageData,
} from '../../../src/api/waybills/driver-home'
import { ok, refuse } from '../../answer'
import { area } from '../../area'
import { trade } from '../../trade/book'
import { codeOfVehicle, ratedLoadOf } from '../../trade/fleet/vehicle-types'
import type { Trade } from '../../trade/records'

const LEVELS = ['新手', '青铜', '白银', '黄金', '铂金', '钻石']

/**
 * The remainder keeps the rank between 0 and 12 however many drivers there are, which bounds what
 * is derived from it: the score runs from 96 down to 72 and the licence years from 18 to 6.
 */
const RANKS = 13

/** A driver's record follows from their place among the drivers, so that neighbours differ. */
function lookUp({ drivers }: Trade, id: string) {
  // An unknown id gives -1 and is refused before the list is read at that place.
  const rank = drivers.findIndex(driver => driver.id === id)
  return rank < 0 ? refuse('司机不存在') : { ...drivers[rank], rank: rank % RANKS }
}

const home = area({
  tables: {
    dictionaries: {
      car_axleCount: { 2: '2轴', 3: '3轴', 4: '4轴', 5: '5轴', 6: '6轴' },
      car_emissionStandard: { 4: '国四', 5: '国五', 6: '国六' },
    },
  },
})

home.on<typeof getDriverBehaveInfo>('/pvx-membership-driver/driver/app/getBehaveInfo', () =>
  ok([
    { behavSegTitle: '较差', scoreUplmt: 59 },
    { behavSegTitle: '一般', scoreLowlmt: 60, scoreUplmt: 79 },
    { behavSegTitle: '良好', scoreLowlmt: 80, scoreUplmt: 89 },
    { behavSegTitle: '优秀', scoreLowlmt: 90 },
  ]),
)

home.on<typeof getDriverHomepage>('/pvx-membership-driver/driver/app/homepage', ({ of, text }) => {
  const { rank } = lookUp(of(trade), text('userId'))
  // Ranks 0 to 5 give levels 6 down to 1, and rank 6 starts again at 6. Rank 2 has level 4, a
  // score of 92 and 4 × 137 + 2 = 550 orders.
  const level = LEVELS.length - (rank % LEVELS.length)
  return ok({
    behavScore: 96 - rank * 2,
    currLv: level,
    currLvName: LEVELS[level - 1],
    completeOrderCount: level * 137 + rank,
  })
})

home.on<typeof queryDriverHomePageData>('S /driverAggr/queryDriverHomePageData', ({ of, text }) => {
  const { id, name, hasValidPapers, vehicle, rank } = lookUp(of(trade), text('driverCode'))
  // Axles, width and height all follow from this one limit, so they fit each other.
  const isHeavy = vehicle.length > 8
  return ok({
    userId: id,
    driverName: name,
    driverThreeFiveCertTag: hasValidPapers ? '5' : '3',
    drivingLicenseYear: 18 - rank,
    carPlateNo: vehicle.plate,
    carColor: vehicle.plateColor,
    carTypeTag: codeOfVehicle(vehicle.type),
    carLengthTag: String(vehicle.length),
    axleCountTag: isHeavy ? '6' : '2',
    emissionLvTag: rank % 2 ? '5' : '6',
    carLength: vehicle.length * 1000,
    carWidth: isHeavy ? 2550 : 2100,
    carHeight: isHeavy ? 3900 : 3100,
    verifyLoadWeight: ratedLoadOf(vehicle),
  })
})

export default home
