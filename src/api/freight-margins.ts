import { post } from '@/service'

/** The platform's margin on a freight. The path begins with the service store's prefix, given as `urlPrefix`. */
export const getFreightDifferRate = post<
  {
    companyId: string
    mainBodyId: string
    directPayment: boolean
    transportMileage: number | string
    goodsType: string
    goodsSourceType?: string
    shipperCompanyId?: string
  },
  { diffRate?: number }[]
>('logistics', '/platform/platformFreightDiffRateConfig/getFreightDifferRate')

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
  { companyId: string; mainBodyId: string; shipperCompanyId?: string },
  FreightDiffRateAlert | null
>('shipper', '/freight-diff-rate-alert/query')
