import type { PricedShipment } from '@/api/pricing/pricing'
import { EnquiryType } from '@/configs/trade-codes'

export type Region = Record<`${'province' | 'city' | 'district'}${'Code' | 'Name'}`, string>

export interface VehicleRequirement {
  vehicleLength?: string
  vehicleTypeCode?: string
  vehicleTypeName?: string
}

/** All that the price of a shipment for drivers depends on, and what the analysts are told beside it. */
export interface ReferencePriceRequest {
  shipperId: string
  source: Region
  destination: Region
  transportMileageKm: number
  goodsType: string
  goodsTypeName: string
  goodsName: string
  isTemperatureControlled: boolean
  pricingUnit: string
  pricingTotalQuantity: number
  /** '10' bargaining, '20' a fixed price. */
  negotiationMethod: string
  invoiceMethod: number
  loadingTimeStart: string
  loadingTimeEnd: string
  vehicleRequirements: VehicleRequirement[]
  /** Without the price difference; '' for none. */
  freightUnitPrice: string
  userTraceId: string
  /** The classic forms show no suggested price, and more deals: those with the same vehicles. */
  isClassic?: boolean
}

interface VehicleChoice {
  vehicleTypeCode?: string | null
  vehicleTypeName?: string
  vehicleLength?: (number | string)[] | number | string
}

/** One for each length of each type. "Any length" is no length. */
export const collectVehicleRequirements = (choices: VehicleChoice[]) =>
  choices.flatMap((choice): VehicleRequirement[] => {
    const vehicleTypeCode = choice.vehicleTypeCode?.trim() || undefined
    const vehicleTypeName = choice.vehicleTypeName?.trim() || undefined
    const lengths = [choice.vehicleLength].flat().filter(length => Number(length) > 0)
    if (!lengths.length)
      return vehicleTypeCode || vehicleTypeName ? [{ vehicleTypeCode, vehicleTypeName }] : []
    return lengths.map(length => ({ vehicleTypeCode, vehicleTypeName, vehicleLength: String(length) }))
  })

export const distinctOf = (vehicles: VehicleRequirement[], field: keyof VehicleRequirement) => [
  ...new Set(vehicles.flatMap(vehicle => vehicle[field] || [])),
]

export const toVehicleTypeLengthList = (requirements: VehicleRequirement[]) =>
  requirements
    .filter(({ vehicleTypeCode, vehicleLength }) => vehicleTypeCode || vehicleLength)
    .map(({ vehicleTypeCode, vehicleLength }) => ({
      vehicleTypeCode,
      vehicleLength: Number(vehicleLength) || undefined,
    }))

const isBargaining = (request: ReferencePriceRequest) => request.negotiationMethod === EnquiryType.BARGAIN

const toPricedShipment = (request: ReferencePriceRequest): PricedShipment => ({
  shipperId: request.shipperId,
  sourceProvince: request.source.provinceCode,
  sourceCity: request.source.cityCode,
  sourceDistrict: request.source.districtCode,
  destProvince: request.destination.provinceCode,
  destCity: request.destination.cityCode,
  destDistrict: request.destination.districtCode,
  earliestLoadTime: request.loadingTimeStart,
  latestLoadTime: request.loadingTimeEnd,
  transportMileage: request.transportMileageKm,
  goodsType: request.goodsType,
  pricingUnit: request.pricingUnit,
  enquiryType: request.negotiationMethod,
  vehicleTypeLengthList: toVehicleTypeLengthList(request.vehicleRequirements),
  deliveryMode: 10,
  deliveryTypeCode: isBargaining(request) ? 20 : 10,
})

/** An estimate needs both districts. */
export function buildEstimateRequest(request: ReferencePriceRequest): PricedShipment | undefined {
  if (!request.source.districtCode || !request.destination.districtCode) return undefined
  return { ...toPricedShipment(request), deliveryTypeName: isBargaining(request) ? 'B2C议价' : 'B2C一口价' }
}

/** A limit needs the vehicles and the time of loading. Cooled goods have none. */
export function buildPriceLimitRequest(request: ReferencePriceRequest): PricedShipment | undefined {
  const isKnown = request.vehicleRequirements.length && request.loadingTimeStart && request.loadingTimeEnd
  if (!isKnown || request.isTemperatureControlled) return undefined
  return { ...toPricedShipment(request), deliveryTypeName: request.goodsName }
}
