// Whom and what a waybill of the transport management can name: the company's drivers, vehicles, customers, employees.
import { post } from '@/service'
import type { PageQuery, Rows } from '@/service/paging'

export interface CompanyDriver {
  /** The relation's id, in one of these three fields. */
  driverCapacityRelationId?: string
  capacityRelationId?: string
  driver_capacity_relation_id?: string
  /** In either of these two fields. */
  driverCode?: string
  driver_code?: string
  driverUserId?: string
  driverName?: string
  driverPhoneNumber?: string
  driverIdCardNo?: string
  /** "11": available. In either of these two fields. */
  state?: number | string
  driverState?: number | string
}

export interface CompanyCar {
  carCapacityRelationId?: string
  plateNo?: string
  plateColor?: string
  carCode?: string
  /** In either of these two fields. */
  carType?: string
  vehicleType?: string
  /** "11": available. In one of these three fields. */
  state?: number | string
  carState?: number | string
  vehicleState?: number | string
}

export const queryCompanyDrivers = post<PageQuery<{ driverPhoneNumber?: string }>, CompanyDriver[]>(
  'shipper',
  '/company-driver/query',
)

/** `trailerType` "3" asks for trailers. */
export const queryCompanyCars = post<PageQuery<{ plateNo?: string; trailerType?: '3' }>, CompanyCar[]>(
  'shipper',
  '/company-car/query',
)

/** With those that the driver usually takes. */
export const queryCompanyCarsWithDefaults = post<
  PageQuery<{ plateNo?: string; driverCapacityRelationId?: string }>,
  CompanyCar[]
>('shipper', '/company-car/query-include-default-and-usual-car')

export const queryDriverDefaultCar = post<
  { driverCapacityRelationId: string },
  (CompanyCar & { trailer?: CompanyCar }) | null
>('shipper', '/capacity-company-default-car/query-default-car')

export const queryDefaultTrailer = post<{ carCapacityRelationId: string }, CompanyCar | null>(
  'shipper',
  '/company-car/query-default-trailer',
)

export const addOwnDriver = post<{ driverPhoneNumber: string; driverType: string; orgId?: string }, unknown>(
  'shipper',
  '/capacity/own-driver-add',
  { urlPrefix: '/pvx-user' },
)

export const saveCompanyOwnedCar = post<
  { plateNo: string; plateColor: string; carType: string; relationType: '10'; orgId?: string },
  unknown
>('shipper', '/company-car/save-company-owned-car')

export const queryCompanyCustomers = post<
  PageQuery<{ companyId: string; customerName?: string; customerType: '1' | '2'; state?: '11' }>,
  { customerId: string; customerName: string }[]
>('shipper', '/company-customer/page-list')

/** Id and name each come in one of two fields. */
export const listAvailableEmployees = post<
  { companyId: string },
  Rows<{ userBaseId?: string; userId?: string; employeeUserName?: string; userName?: string }>
>('shipper', '/employee/list-available-by-companyId', { urlPrefix: '/pvx-user' })
