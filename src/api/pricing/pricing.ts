import { post } from '@/service'
import type { PageQuery, Rows } from '@/service/paging'

/** How a shipment is priced: by vehicle, by weight … */
export interface PriceTypeItem {
  pricingType: number | string
  pricingTypeName: string
  /** What stands behind a price, for example "吨". */
  perFixName?: string
  /** "10": in use. */
  enableStatus: number | string
  /** Where a load's quantity comes from. "10": its weight, "20": it is fixed, "30": it is entered. */
  quantityValueMethod?: number | string
  /** The fixed quantity, under one of three names. */
  fixedValue?: number | string | null
  quantityFixedValue?: number | string | null
  quantityValue?: number | string | null
}

export const pricingTypeConfig = post<{ platformCode: number }, PriceTypeItem[] | undefined>(
  'shipper',
  '/pricingTypeConfig/query-pricing-type-config',
)

/** A shipment as the price services judge it. */
export interface PricedShipment {
  shipperId: string
  sourceProvince: string
  sourceCity: string
  sourceDistrict?: string
  destProvince: string
  destCity: string
  destDistrict?: string
  goodsType: string
  pricingUnit?: string
  /** In km. */
  transportMileage: number
  deliveryMode?: number
  /** 10 and 20: for drivers at a fixed price or with quotes, 30: for carriers. */
  deliveryTypeCode?: number
  deliveryTypeName?: string
  enquiryType?: number | string
  earliestLoadTime?: string
  latestLoadTime?: string
  vehicleTypeLengthList?: { vehicleTypeCode?: string; vehicleLength?: number | string }[]
}

export interface PriceLimitSwitch {
  switchFlag?: boolean
  /** Reference prices: "10" on, "20" for companies on a list, "30" off. */
  transFeeServiceSwitch?: string
  inGrayList?: boolean
}

export const queryPriceLimitSwitch = post<{ companyId: string }, PriceLimitSwitch>(
  'shipper',
  '/delivery-limit/switch',
)

/** The lowest and highest freight allowed; 0 or nothing for no limit. */
export const queryPriceLimitRange = post<PricedShipment, { lowerLimit?: number; upperLimit?: number }>(
  'shipper',
  '/delivery-limit/query',
)

export interface FreightEstimate {
  minFreight?: number
  maxFreight?: number
  minDisplayFreight?: number
  maxDisplayFreight?: number
  minRsnblDealPrice?: number
  maxRsnblDealPrice?: number
  freightType?: string
  freightDesc?: string
  pricingUnit?: string
  /** "10": base price per vehicle, "20": per km. */
  basicPriceCalcSrc?: string
}

export const calcEstimateFreight = post<PricedShipment, FreightEstimate>(
  'shipper',
  '/delivery-limit/estimate-freight',
)

/** Waybills between the same places, to recommend a price. */
export const pageQueryBigdataWaybill = post<
  PageQuery<{
    beginProvinceCode: string
    beginCityCode: string
    endProvinceCode: string
    endCityCode: string
    minTransportationExpenses?: number
    maxTransportationExpenses?: number
    /** "YYYY-MM-DD" */
    startTime: string
    endTime: string
    vehicleLengths?: string
    carTypeCodes?: string
  }>,
  Rows<DealCase>
>('shipper', '/waybill/page-query-bigdata')

export interface DealCase {
  transportationExpenses: number
  shipperCompanyId?: string
  carType?: string
  vehicleLength?: string
  receivingNumber?: number
  pricingMd?: string
  employeeUserSurname?: string
}
