import { getBenefitCenterTabsAPI } from '@/api/payments/coupons'
import { ServiceTypeEnum } from '@/configs/app-constants'
import { BenefitType } from '@/configs/goods-enums'
import { numberOf } from '@/utils/figures'

/** The benefit whose counts pay for a look-up: one for each track, and for each vehicle that is located. */
export const TRACK_BENEFIT = {
  serviceType: ServiceTypeEnum.TRAJECTORY_LOCATION,
  benefitType: BenefitType.TRACK_LOCATION,
}

/** The counts that are left, and how many coupons could be exchanged for more. The platform leaves out a 0. */
export async function queryUserBenefit(benefit: { serviceType: number } = TRACK_BENEFIT) {
  const { model } = await getBenefitCenterTabsAPI(benefit)
  return { remainQuantity: numberOf(model?.remainQuantity) ?? 0, couponNum: numberOf(model?.couponNum) ?? 0 }
}
