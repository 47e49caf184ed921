import { get, post } from '@/service'

const MEMBERSHIP = { urlPrefix: '/pvx-membership-driver', gateway: '' }

/** True when the shipper may see the driver's home page. */
export const queryDriverShowStatus = post<{ userId: string }, boolean>(
  'shipper',
  '/driver/app/shipper-show-status',
  MEMBERSHIP,
)

/** A range of scores, and what a driver within it is called. */
export interface BehaviourSegment {
  id?: string
  behavSegTitle?: string
  scoreLowlmt?: number
  scoreUplmt?: number
}

export const getDriverBehaveInfo = get<undefined, BehaviourSegment[] | null>(
  'shipper',
  '/driver/app/getBehaveInfo',
  MEMBERSHIP,
)

export interface DriverBehaviour {
  behavScore?: number
  currLv?: number
  currLvName?: string
  completeOrderCount?: number
}

export const getDriverHomepage = post<{ userId: string }, DriverBehaviour | null>(
  'shipper',
  '/driver/app/homepage',
  MEMBERSHIP,
)

export interface DriverProfile {
  userId?: string
  driverName?: string
  driverThreeFiveCertTag?: string
  drivingLicenseYear?: number
  carPlateNo?: string
  carColor?: string
  carTypeTag?: string
  carLengthTag?: string
  axleCountTag?: string
  emissionLvTag?: string
  /** In mm. */
  carLength?: number
  /** In mm. */
  carWidth?: number
  /** In mm. */
  carHeight?: number
  /** In kg. */
  verifyLoadWeight?: number
}

export const queryDriverHomePageData = post<{ driverCode: string }, DriverProfile | null>(
  'shipper',
  '/driverAggr/queryDriverHomePageData',
)
