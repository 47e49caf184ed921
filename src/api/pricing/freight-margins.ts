import { post } from '@/service'

interface FreightMarginQuery {
  companyId: string
  mainBodyId: string
  directPayment?: boolean
  transportMileage: number | string
  goodsType: string
  goodsSourceType?: string
  shipperCompanyId?: string
}

export const queryDifferRate = post<FreightMarginQuery, { diffRate?: number }[]>(
  'logistics',
  '/platform/platformFreightDiffRateConfig/getFreightDifferRate',
)

/** The platform's margin on a freight, in the first row. `useServiceStore` has the prefix. */
export const getFreightDifferRate = (
  platformPrefix: string,
  { directPayment = true, ...query }: FreightMarginQuery,
) => queryDifferRate({ ...query, directPayment }, { urlPrefix: platformPrefix })

/** How the margin differs. Rates in per cent; "10" means yes. */
export interface FreightDiffRateAlert {
  isRegionalCompany?: string
  isOpenDiffRateSwitch?: string
  isNetworkFreightCompany?: string
  hasCustomerCostDiffRate?: string
  fixFreightDiffRate?: number
  lightTruckRate?: number
  shortPourRate?: number
  /** In km. */
  shortPourMileage?: number
  defaultRate?: number
  shipperCompanyName?: string
}

export const queryFreightDiffRateAlert = post<
  { companyId: string; mainBodyId?: string; shipperCompanyId?: string },
  FreightDiffRateAlert | null
>('shipper', '/freight-diff-rate-alert/query')

/** True when the company may not publish goods with a special invoice over so short a way, in metres. */
export const checkShortPourByMileage = post<{ transportMileage: number }, boolean>(
  'shipper',
  '/company-config/short-pour-check-by-mileage',
)
