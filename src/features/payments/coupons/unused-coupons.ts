/*
 * Asks the platform for the current company's coupons of one fixed status, and gives an empty list
 * when the answer holds no model.
 */
import { userCouponListAPI } from '@/api/payments/coupons'
import { useUserStore } from '@/store/user'

export interface CouponKind {
  userType: number
  serviceType: number
  benefitType: number
}

const UNUSED = 10

/** Of one kind, or all. */
export async function loadUnusedCoupons(kind?: CouponKind) {
  const customerId = useUserStore().companyModel?.companyId
  return (await userCouponListAPI({ ...kind, customerId, subCouponStatus: UNUSED })).model ?? []
}
