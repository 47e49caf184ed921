import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

/** A driver of the company's capacity. */
export interface CapacityDriver {
  driverId: string
  driverCapacityRelationId?: string
  driverCode?: string
  driverName: string
  driverPhoneNumber?: string
  driverType?: string
  drivingLicenseType?: string
  idCardValidStatus?: string
  plateNo?: string
  plateColor?: string
  carType?: string
  carLength?: string
  coldChainVehicleFlag?: string
  onWayFlag?: string
}

type DriverQuery = Omit<PageQuery<{ driverNameOrPhoneNumber: string }>, 'currentPage'> & {
  currentPage?: number
}

export const capacity = post<DriverQuery, CapacityDriver[]>('shipper', '/capacity/capacity-query')

/** The drivers whom a sub-order can be given to. */
export const pageQueryAssignableDriver = post<DriverQuery, CapacityDriver[]>(
  'shipper',
  '/company-capacity/page-query-assignable-driver',
  { urlPrefix: '/pvx-user' },
)

export interface BlacklistedDriver {
  id: string
  userName?: string
  blackReason?: string
  blackTime?: string
}

export const pageQueryBlacklist = post<PageQuery<{ companyId: string }>, BlacklistedDriver[]>(
  'shipper',
  '/blacklist/page-query',
)

export const createBlacklist = post<
  {
    driverId: string
    /** Codes and labels of the dictionary "black_resaon_enum", each joined with ",". */
    blackReasonCategory: string
    reason: string
    companyId: string
    companyName: string
    waybillId?: string
  },
  unknown
>('shipper', '/blacklist/create')

export const removeBlacklist = post<{ blacklistId: string }, unknown>('shipper', '/blacklist/remove')

/** True when the company has the driver on its blacklist. */
export const checkDriverBlacklist = post<{ driverId: string }, boolean>('shipper', '/blacklist/check-driver')
