import type { UserCoupon } from '@/api/payments/coupons'
import { ServiceTypeEnum } from '@/configs/app-constants'

const DISCOUNT = 20

/** It counts when freight is paid; all others are first exchanged for what they name. */
export const isFreightCoupon = ({ serviceType }: UserCoupon) => serviceType === ServiceTypeEnum.FREIGHT_COUPON

const worthOf = (coupon: UserCoupon) =>
  isFreightCoupon(coupon)
    ? {
        figure: coupon.couponValue,
        unit: coupon.couponSubType === DISCOUNT ? '折' : '元',
        condition: `满${coupon.thresAmount ?? 0}元可用`,
      }
    : { figure: coupon.exchangeQuantity, unit: coupon.unitName, condition: '' }

/** The first of each template, with how many there are of it. */
export const groupCoupons = (list: UserCoupon[]) =>
  [...new Set(list.map(coupon => coupon.couponTemplateId))].map(template => {
    const alike = list.filter(coupon => coupon.couponTemplateId === template)
    return { coupon: alike[0], count: alike.length, ...worthOf(alike[0]) }
  })
