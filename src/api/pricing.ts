import { post } from '@/service'

/** How a shipment is priced: by vehicle, by weight … */
export interface PriceTypeItem {
  pricingType: number | string
  pricingTypeName: string
  /** What stands behind a price, for example "吨". */
  perFixName?: string
  /** "10": in use. */
  enableStatus: number | string
}

export const pricingTypeConfig = post<{ platformCode: number }, PriceTypeItem[] | undefined>(
  'shipper',
  '/pricingTypeConfig/query-pricing-type-config',
)
