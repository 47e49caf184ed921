import { get, post } from '@/service'

const CONTENT = { gateway: '', urlPrefix: '/pvx-marketing-content' }

export interface PremiumLineRoute {
  /** It is known by its name. */
  name: string
  /** In yuan, for a vehicle of 9.6 m. */
  estimatePrice?: number
}

export interface PremiumLineRule {
  text: string
  /** A part of the text. */
  highlight?: string
}

export interface PremiumLineActivityConfig {
  routes?: PremiumLineRoute[]
  truckLengthOptions?: { code: string; name: string }[]
  truckTypeOptions?: { code: string; name: string }[]
  cargoTypeOptions?: string[]
  shipFreqOptions?: string[]
  /** The first and the last day that may be chosen for shipping. */
  activityStartTime?: string
  endTime?: string
  importantRules?: PremiumLineRule[]
}

export const fetchPremiumLineActivityConfig = get<undefined, PremiumLineActivityConfig | undefined>(
  'shipper',
  '/external/premium-route/activity-config',
  CONTENT,
)

export interface PremiumLineSignupRequest {
  /** 10: shipper, 20: driver. */
  userType: number
  phone: string
  selectedRoutes: string[]
  /** Route → whole yuan. */
  expectedFreight: Record<string, number>
  agreementAccepted: boolean
  /** A driver's. */
  truckLengths?: string[]
  truckTypes?: string[]
  /** A shipper's. */
  companyName?: string
  cargoTypes?: string[]
  shipFreq?: string
  shipDates?: string[]
}

export const submitPremiumLineSignup = post<PremiumLineSignupRequest, unknown>(
  'shipper',
  '/external/premium-route/signup',
  CONTENT,
)
