import { runningBuild } from '@/kit/release/app-build'

export const APP_VERSION = runningBuild()

export const APP_CONSTANTS = {
  appCode: 'driver',
  /** Names this kind of client to the platform. */
  sysType: '46',
  createSource: '1',
  /** Answers with one of these codes end the session. */
  tokenExpiredCodes: ['AU-001'] as readonly string[],
  sensitiveWordCodes: ['PT-005'] as readonly string[],
} as const

/** What a coupon, a benefit or a fee package pays for. */
export const ServiceTypeEnum = {
  CONSIGNMENT_FEE: 10,
  PRIVACY_CALL_FEE: 20,
  TRAJECTORY_LOCATION: 30,
  INFO_FEE: 40,
  FREIGHT_COUPON: 50,
} as const
export type ServiceTypeEnum = (typeof ServiceTypeEnum)[keyof typeof ServiceTypeEnum]
