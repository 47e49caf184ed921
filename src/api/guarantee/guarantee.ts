import { PlatformCode } from '@/configs/business-enums'
import { post, type ApiResponse } from '@/service'
import { asText } from '@/utils/text'

/** 2: the rate doesn't depend on the limit for a single shipment. 1: it does. */
const SINGLE_LIMIT_DECISION_FLAG_SKIP = 2

/** The route of the shipment. Without its length the guarantee service can't decide, and isn't asked. */
interface ForShipment {
  shippingInfo?: { transportMileage?: number | string | null } | null
}

function shipmentOf<Query extends ForShipment>({ shippingInfo, ...query }: Query) {
  const transportMileage = asText(shippingInfo?.transportMileage)
  const metres = Number(transportMileage)
  return metres > 0 && Number.isFinite(metres) ? { ...query, transportMileage } : undefined
}

/** The service's answer; without a model when the service wasn't asked. */
type Answer<Model> = Promise<Pick<ApiResponse<Model>, 'model'>>

const platformCode = PlatformCode.ORCH

interface GuaranteedGoods extends ForShipment {
  companyId: string
  /** The goods' category. */
  categoryLevelSecond: string
  goodsNameId: string
  goodsName?: string
}

export interface GuaranteeCheck extends GuaranteedGoods {
  bizId: string
  /** "91": while publishing, "60": for a waybill. */
  numberType: '91' | '60'
  mainBodyId?: string
  sendCar: false
  orderId: string
  goodsId?: string
  sendAddrProvince: string
  receiveAddrProvince: string
}

/** What the company can buy. */
export interface GuaranteeOffer {
  /** "1": it can buy, "0": it can't. For a waybill "2" and "3" are refusals, too; while publishing "3" means it must. */
  status: string
  /** Why the company can't buy it. */
  desc?: string
  insurerChannel?: string
  insuranceChannel?: string
  availableProducts?: { productId: string; insurerChannel?: string; insuranceChannel?: string }[]
  /** The goods as the service knows them. */
  categoryLevelSecond?: string
  goodsNameId?: string
  goodsName?: string
}

const checkRegistration = post<object, GuaranteeOffer[]>(
  'logistics',
  '/gateway/ims/guaranteeRegistration/checkRegistration',
)

export async function checkCompanyCanBuyService(query: GuaranteeCheck): Answer<GuaranteeOffer[]> {
  const shipment = shipmentOf(query)
  return shipment ? checkRegistration({ platformCode, ...shipment }) : { model: [] }
}

export interface GuaranteeProductQuery extends GuaranteedGoods {
  productId?: string
  productIdList?: (string | null | undefined)[]
}

/** Insured values are in yuan, limits and fixed amounts in 10,000 yuan. */
export interface GuaranteeProduct {
  productId: string
  insuranceTypeCode?: string
  /** "1" ordinary, "2" special. */
  insurerChannel?: string
  insuranceChannel?: string
  valueConfigList?: {
    coverageLevel: number | string
    valueMin?: number
    valueMax?: number
    minInsuredAmount?: number
    singleLimit?: number
  }[]
  quotaConfigList?: { defaultGuaranteeAmount?: number; guaranteeAmountList?: number[] }[]
  buyerTypeList?: string[]
  supportInsuranceType?: string[]
  /** What a driver pays, under any of three names. */
  driverServiceCharge?: number
  driverAnticipateServiceCharge?: number
  estimatePremium?: number
}

type GuaranteeProducts = GuaranteeProduct | GuaranteeProduct[] | null

const getRegistrationConfig = post<object, GuaranteeProducts>(
  'logistics',
  '/gateway/ims/guaranteeRegistration/getRegistrationConfig',
)

export async function getInsuranceInfo({
  productId,
  productIdList = [productId],
  ...query
}: GuaranteeProductQuery): Answer<GuaranteeProducts> {
  const shipment = shipmentOf(query)
  if (!shipment) return { model: null }
  const ids = productIdList.map(asText).filter(Boolean)
  return getRegistrationConfig({ platformCode, ...shipment, productIdList: ids })
}

/** The channels name the provinces differently. */
export interface RateQuery extends ForShipment {
  productId: string
  guaranteeType: string
  insuranceTypeCode: string
  coverageLevel?: string
  goodsNameId: string
  goodsName: string
  startProvinceName?: string
  endProvinceName?: string
  startProvince?: string
  endProvince?: string
  startProvinceCode: string
  endProvinceCode: string
  planQuantity: '1'
  perQuota?: number | string
  quota?: number | string
  pricingUnit?: string
  singleLimitDecisionFlag?: number
}

export interface GuaranteeRate {
  /** In 1/10,000. */
  policyRate?: number
  /** In yuan. */
  estimatePremium?: number
  /** In yuan. */
  minPremium?: number
  priceConfigCode?: string
  ruleId?: string
}

const decideRate = post<object, GuaranteeRate[]>('logistics', '/gateway/ims/rate/decision')

export async function queryRateDecision(query: RateQuery): Answer<GuaranteeRate[]> {
  const shipment = shipmentOf(query)
  if (!shipment) return { model: [] }
  return decideRate({ platformCode, singleLimitDecisionFlag: SINGLE_LIMIT_DECISION_FLAG_SKIP, ...shipment })
}
