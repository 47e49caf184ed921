import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

/** What is known of vehicles by their plates. */
export const queryVehicleTransportLicense = post<
  { queryList: { plateNo: string; plateColor?: number }[] },
  { plateNo: string; plateColor?: string; isColdChain?: boolean }[]
>('shipper', '/capacity/batch-get-by-plate-no-and-color', { urlPrefix: '/pvx-user' })

export interface Vehicle {
  id: string
  plateNo: string
  plateColor?: string
  driverCode?: string
  onWayFlag?: string
}

export const queryCarList = post<
  PageQuery<{
    plateNo: string
    trailerType: 1
    licenseVerifyStatus: '30'
    tranCertVerifyStatus: '30'
    driverCode?: string
  }>,
  Vehicle[]
>('shipper', '/car/query-car-list')

/** The lengths in metres that each type of vehicle can have. */
export const queryVehicleCodeLength = post<undefined, { typeToLength?: Record<string, string[]> }>(
  'shipper',
  '/vehicle/vehicle-code-length',
)

export interface VehicleChoice {
  /** Of the goods source that it was taken over from. */
  goodsId?: string
  vehicleTypeName: string
  /** null for any type. */
  vehicleTypeCode: string | null
  /** Empty for any length. */
  vehicleLength: string[]
  refVolume?: string
  refWeight?: string
}

/** The vehicles that a shipment asks for. */
export interface VehicleRequirement {
  /** `goodsVehicleRelList` in words. */
  vehicleTypeLength: string
  /** Empty for any vehicle. */
  goodsVehicleRelList: VehicleChoice[]
}

export interface NamedVehicleType {
  vehicleTypeCode: string
  vehicleTypeName: string
}

/** The types of vehicles that don't suit a type of goods. */
export const getByGoodsTypeCode = post<
  { goodsTypeCode: string },
  { forbiddenList?: NamedVehicleType[]; notRecommendedList?: NamedVehicleType[] }
>('shipper', '/goods-type-vehicle-type/get-by-goods-type-code')

/** What tractor and trailer may carry, in kg. */
export const fetchCarLoadWeight = post<
  { carCode?: string; trailerCarCode?: string },
  { verifyLoadWeight?: number }
>('shipper', '/car/car-load-weight')
