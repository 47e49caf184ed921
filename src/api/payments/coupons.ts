import { CustomerType } from '@/configs/business-enums'
import { post } from '@/service'

export interface UserCoupon {
  id: string
  subCouponId: string
  subCouponStatus?: number
  couponTemplateId?: string
  couponName: string
  couponDescription?: string
  couponValue?: number
  couponSubType?: number
  /** The freight from which it counts, in yuan. */
  thresAmount?: number
  /** `ServiceTypeEnum` */
  serviceType?: number
  benefitType?: number
  benefitTypeName?: string
  exchangeQuantity?: number
  unit?: string
  unitName?: string
  validEndDate?: string | number
  /** It is listed, but can't be exchanged. */
  disabled?: boolean
}

interface CouponQuery {
  customerId?: string
  userType?: number
  serviceType?: number
  benefitType?: number
  /** 10: not used yet. */
  subCouponStatus: number
}

const listCoupons = post<CouponQuery & { customerType: number }, UserCoupon[] | null>(
  'shipper',
  '/coupon/user-coupon/list',
)

export const userCouponListAPI = (query: CouponQuery) =>
  listCoupons({ ...query, customerType: CustomerType.SHIPPER })

/** Turns these coupons into counts of a benefit. */
export const createBenefitCouponExchangeAPI = post<
  { userCoponIdList: string[]; userType?: 10; serviceType: number; benefitType: number },
  unknown
>('shipper', '/benefit-coupon-exchange/create-benefit-coupon-exchange')

/** Turns all of the user's coupons into benefits. */
export const pieceCreateBenefitCouponExchange = post(
  'shipper',
  '/benefit-coupon-exchange/piece-create-benefit-coupon-exchange',
)

export interface UserBenefit {
  remainQuantity?: number
  driverRemainQuantity?: number
  companyRemainQuantity?: number
  /** 1: there are coupons to exchange. */
  couponFlag?: number
  couponNum?: number
}

/** What is left of the benefits of one service. */
export const getBenefitCenterTabsAPI = post<
  { serviceType: number; benefitType?: number },
  UserBenefit | null
>('shipper', '/user-benefit/find-user-benefit-by-user-id')
