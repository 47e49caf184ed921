/*
 * Reads recommended sums, the registrations of a goods source and the guarantees of a waybill, and
 * registers a new guarantee. The reading operations are bare `post` calls whose types describe
 * request and answer. Registering goes through a wrapper that adds the platform's code and a text
 * for refusals. Registrations that are read and those that are sent share their base fields, so a
 * change to these touches both.
 */
import { PlatformCode } from '@/configs/business-enums'
import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

/** Insured sums in yuan that the platform recommends. */
export const queryRecommendedSumInsured = post<
  { paraCode: 'SHIPPER_RECOMMENDED_SUM_INSURED' },
  { subParaVal: string; sortNo: number }[]
>('logistics', '/gateway/ims/commonParam/query')

export interface GuaranteeRegistration {
  productId?: string
  guaranteeRate?: number
  guaranteeType?: string
  coverageLevel?: string
  quantityUnits?: string
  buyerType?: string
  buyerName?: string
  insuredName?: string
  insuranceBrokerName?: string
  /**
   * A number here, while `InsuranceEntity` keeps its values, quotas and charges as text, so moving
   * them between the two takes a conversion.
   */
  unitValue?: number
  quota?: number
  anticipateServiceCharge?: number
  /** In 1/10,000. */
  unitServiceFee?: number
}

/** `batchNumber` is a goods source. */
export const queryGuaranteeRegistration = post<PageQuery<{ batchNumber: string }>, GuaranteeRegistration[]>(
  'logistics',
  '/gateway/ims/guaranteeRegistration/queryRegistration',
)

/** `bizId` is a waybill ("60"). */
export interface NewGuarantee extends GuaranteeRegistration {
  bizId: string
  /**
   * Literal types, here and for `sendCar` and `registrationScene`, leave callers one value each.
   */
  numberType: '60'
  mainBodyId?: string
  mainBodyName?: string
  sendCar: false
  /**
   * Required, although a `GuaranteeRate` may come without its `minPremium`: the caller has to
   * settle on a number first.
   */
  minPremium: number
  planQuantity: number
  pricingUnit: string
  startProvince?: string
  startProvinceCode?: string
  endProvince?: string
  endProvinceCode?: string
  priceConfigCode?: string
  ruleId?: string
  goodsId?: string
  goodsNameId?: string
  goodsName?: string
  categoryLevelSecond?: string
  insuranceTypeCode?: string
  insuredBusinessType?: string
  insuredBusinessId?: string
  registrationScene: 40
}

const register = post<NewGuarantee & { platformCode: string }, unknown>(
  'logistics',
  '/ims/guaranteeRegistration/goodsGuaranteeRegistration',
)

/**
 * The platform's code stands before the spread, so a `platformCode` carried by the guarantee at
 * runtime would replace it.
 */
export const saveGuaranteeRegistration = (guarantee: NewGuarantee) =>
  register({ platformCode: PlatformCode.ORCH, ...guarantee }, { refusalText: '保存失败，请重试' })

/** The electronic policy of a waybill, in the first row. */
export const getGuaranteeOrder = post<
  { businessOrderId: string },
  {
    /** Where to download it. */
    ecPlyAdr?: string
    /** Where to view it. */
    ecPlyOssUrl?: string
  }[]
>('logistics', '/ims/guaranteeOrder/getGuaranteeOrder')

export interface GuaranteeOrder {
  insuranceBrokerId?: string
  regScene?: string
  registrationScene?: string
  orderTriggerType?: string
  guaranteeStatus?: string
  /** 1 or 0. */
  isMoreThanHour?: number | string
  guaranteeServiceCharge?: number
  buyerName?: string
  insurerPhone?: string
}

/** The guarantees that were bought for a waybill. */
export const fetchGuaranteeOrderList = post<PageQuery<{ businessOrderId: string }>, GuaranteeOrder[]>(
  'logistics',
  '/gateway/ims/guaranteeOrder/getOrderList',
)
