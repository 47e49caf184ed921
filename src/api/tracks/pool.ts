// The company's vehicles and drivers with their positions, and the order that pays for locating vehicles.
import { post } from '@/service'
import type { CashierPage } from '../h5/cashier'

type Figure = number | string

export interface CapacityLocation {
  /** 1: from the platform, 2: from the vehicle's own device. */
  type?: Figure
  lon?: Figure
  longitude?: Figure
  lat?: Figure
  latitude?: Figure
  adr?: string
  address?: string
  /** In ms. */
  utc?: Figure
  /** In ms. */
  gpsTime?: Figure
  /** The heading, in degrees. */
  drc?: Figure
  /** In km/h. */
  spd?: Figure
  deviceId?: string
}

interface PlateWithDevice {
  plateNo: string
  plateColor?: Figure
  deviceCode?: string
  deviceSvcproverCode?: string
  /** 11: online. */
  deviceStatus?: Figure
}

/** Without `locations`, the position may stand in the vehicle's own fields. */
export interface CapacityVehicle extends PlateWithDevice, Omit<CapacityLocation, 'type'> {
  relationType?: string
  /** A code of the dictionary "own_car_type". */
  carType?: string
  carLength?: Figure
  bindDriverName?: string
  bindDriverPhoneNumber?: string
  transitState?: 'in' | 'out'
  locations?: CapacityLocation[]
  deviceLon?: Figure
  deviceLat?: Figure
  deviceAdr?: string
  waybillId?: string
  waybillStatus?: Figure
  estArriveDate?: string
}

export interface CapacityDriver {
  driverId?: string
  driverName?: string
  driverPhoneNumber?: string
  /** 11: registered, 21: not. */
  loginStatus?: string
  defCarPlateNo?: string
  longitude?: Figure
  latitude?: Figure
  adr?: string
  address?: string
  reportTime?: string
}

export type CapacityPosition = CapacityLocation & PlateWithDevice

interface Paged<Filter> {
  currentPage: number
  pageLength: number
  countTotal?: boolean
  filterModel: Filter
}

interface DriverQuery {
  companyId?: string
  orgIds: string
  driverType: string
  loginStatus?: string
  driverName?: string
  driverPhoneNumber?: string
}

const UNPREFIXED = { urlPrefix: '' }

export const getEnterpriseCapacity = post<
  Paged<{ orgIds: string; plateNo: string; relationType: string; hasDevice?: number }>,
  CapacityVehicle[] | null
>('shipper', '/tkv-orch-platform/enterprise-capacity/get-enterprise-capacity', UNPREFIXED)

export const queryCapacityDriverLocation = post<Paged<DriverQuery>, CapacityDriver[] | null>(
  'fourPl',
  '/tkv-orch-platform/enterprise-capacity/query-driver-location',
)

export const queryCapacityDriverCount = post<DriverQuery, Figure | null>(
  'shipper',
  '/tkv-orch-platform/enterprise-capacity/query-driver-count',
  UNPREFIXED,
)

/** `queryFormNo` is empty where nothing was to be paid. */
export const getEnterpriseCapacityLocation = post<
  {
    queryFormNo: string
    queryPlfLocFlag: number
    userId: string
    userType: number
    roleType: number
    plateList: PlateWithDevice[]
  },
  { devicePosList?: CapacityPosition[]; platformPosList?: CapacityPosition[] } | null
>('shipper', '/tkv-orch-platform/enterprise-capacity/get-enterprise-capacity-location', UNPREFIXED)

interface QueryTarget {
  /** The plate and its colour, joined with "_". */
  queryBizNo: string
  plateColor?: Figure
  queryTargetValue: string
}

interface LocationQuery {
  queryMtd: number
  queryType: number
  queryMode: number
  roleType: number
  gpsOrderBizDetailDTOS: QueryTarget[]
}

export interface LocationPriceQuote {
  totalAmount?: Figure
  /** Vehicles that were paid for today don't count. */
  needPayCount?: Figure
  totalQuantity?: Figure
  fundFeeConfig?: { unitPrice?: Figure }
}

export const calculateLocationPrice = post<
  LocationQuery & { queryFormNo: ''; userType: string; userId: string; queryPlfLocFlag: number },
  LocationPriceQuote | null
>('shipper', '/location/order/calculatePrice')

export interface CombinedPaymentChoice {
  /** 10: cash, 20: counts, 30: both. */
  payMtd: number
  /** What the counts are worth. */
  discountAmount: number
  discountQuantity: number
  /** The whole price, with the part that counts pay. */
  payableAmount: number
}

interface LocationOrderRequest extends LocationQuery, CombinedPaymentChoice {
  companyId?: string
  companyName?: string
  companyOrgId?: string
  uCode: string
  platformCode: string
  userType: number
  couponType: string
  unitPrice: number
  discountUnit: number
  remark: string
}

/** It names a cashier where cash is to be paid. */
export const createLocationOrder = post<
  LocationOrderRequest,
  ({ queryFormNo?: string } & Partial<CashierPage>) | null
>('shipper', '/location/order')

export const getLocationOrderByCondition = post<{ queryFormNo: string }, { orderStatus?: Figure } | null>(
  'shipper',
  '/location/order/getByCondition',
)
