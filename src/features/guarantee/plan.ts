// The user's wishes meet the offer. Nothing is written back, so a wish outlives an offer that can't grant it.
import type { GuaranteeProduct } from '@/api/guarantee/guarantee'
import type { InsuranceEntity } from '@/api/guarantee/insurance-entity'
import { asText } from '@/utils/text'
import { DRIVER_GUARANTEE_PRODUCT_ID, GuaranteeBuyerType, GuaranteeType, isInsurerBProduct } from './codes'
import type { InsuredShipment, Offer } from './offer'
import {
  coverageLevelOptions,
  defaultProduct,
  formatInsuredLimitMessage,
  getInsuredValueRange,
  resolveCoverageLevelForProduct,
  routeGuaranteeProduct,
} from './products'

/** What the user has chosen; for what they haven't, there is a default. */
export type Wishes = Pick<
  Partial<InsuranceEntity>,
  | 'buyGuarantee'
  | 'buyerType'
  | 'guaranteeType'
  | 'coverageLevel'
  | 'unitValue'
  | 'quota'
  | 'driverQuota'
  | 'insuredName'
  | 'agreed'
>

const { SHIPPER, DRIVER } = GuaranteeBuyerType
const { FIXED_QUOTA, CUSTOMER_VALUE } = GuaranteeType
const DEFAULT_DRIVER_QUOTA = 10

/** A product lists each by its value or by its short code. */
const BUYERS = [
  { label: '货主', value: SHIPPER, short: '1' },
  { label: '司机', value: DRIVER, short: '2' },
]
const TYPES = [
  { label: '货值投保', value: CUSTOMER_VALUE, short: '1' },
  { label: '定额投保', value: FIXED_QUOTA, short: '2' },
]

interface Option {
  label: string
  value: string
}

function listed(options: (Option & { short: string })[], codes: unknown[] | undefined): Option[] {
  const found = options.filter(({ value, short }) =>
    codes?.some(code => [value, short].includes(asText(code))),
  )
  return found.length ? found : options.slice(0, 1)
}

const among = (options: Option[], wish?: string) => options.find(({ value }) => value === wish)?.value
const wishOrFirst = (options: Option[], wish?: string) => among(options, wish) ?? options.at(0)?.value ?? ''

function coverByValue(wishes: Wishes, { products }: Offer, usual: GuaranteeProduct) {
  const usualLevels = coverageLevelOptions(usual)
  const level = wishOrFirst(usualLevels, wishes.coverageLevel)
  const range = getInsuredValueRange(products, level)
  const unitValue = wishes.unitValue ?? ''
  const value = Number(unitValue)
  const routed = routeGuaranteeProduct(products, level, value)
  const coverageLevel = routed ? resolveCoverageLevelForProduct(routed, level, value) : level
  const ownLevels = routed ? coverageLevelOptions(routed) : []
  const levels = ownLevels.length ? ownLevels : usualLevels
  return {
    routed,
    range,
    unitValue,
    levels,
    /** An insurer's only level needn't be among the options. */
    shownLevel: among(levels, coverageLevel) ?? level,
    coverageLevel,
    valueError: routed ? undefined : value > 0 ? formatInsuredLimitMessage(range) : '请输入每车保多少元',
  }
}

function buyersOf({ isSupplement, isSpecialChannel }: Offer, product: GuaranteeProduct) {
  if (isSupplement) return listed(BUYERS, [SHIPPER])
  if (isSpecialChannel) return listed(BUYERS, [DRIVER])
  const implied = product.productId === DRIVER_GUARANTEE_PRODUCT_ID ? [DRIVER] : []
  return listed(BUYERS, product.buyerTypeList?.length ? product.buyerTypeList : implied)
}

function coverByQuota(wishes: Wishes, product: GuaranteeProduct, isDrivers: boolean) {
  const settings = product.quotaConfigList?.at(0)
  const quotas = (settings?.guaranteeAmountList ?? []).map(String)
  const usual = Number(settings?.defaultGuaranteeAmount) || (isDrivers ? DEFAULT_DRIVER_QUOTA : quotas.at(0))
  const wish = isDrivers ? wishes.driverQuota : quotas.find(quota => quota === wishes.quota)
  return { quotas, quota: wish || asText(usual) }
}

/** The guarantee as it would be bought now, and what else could be chosen. Undefined when nothing is offered. */
export function planGuarantee(wishes: Wishes, offer: Offer, shipment: InsuredShipment) {
  const usual = defaultProduct(offer.products)
  if (!usual) return undefined

  const types = listed(TYPES, offer.isCompulsory ? [CUSTOMER_VALUE] : usual.supportInsuranceType)
  const wantsValue = !offer.isSpecialChannel && wishOrFirst(types, wishes.guaranteeType) === CUSTOMER_VALUE
  const valued = wantsValue ? coverByValue(wishes, offer, usual) : undefined
  const product = valued?.routed ?? usual

  const buyers = buyersOf(offer, product)
  const buyerType = buyers.length === 1 ? buyers[0].value : (among(buyers, wishes.buyerType) ?? '')
  // Where either may buy, the driver just pays for the shipper's product.
  const isDrivers =
    buyerType === DRIVER && (buyers.length === 1 || product.productId === DRIVER_GUARANTEE_PRODUCT_ID)
  const productId = isDrivers && !offer.isSpecialChannel ? DRIVER_GUARANTEE_PRODUCT_ID : product.productId
  const byValue = isDrivers ? undefined : valued
  // For a waybill that names no main body, the user says who is insured.
  const lacksMainBody = offer.isSupplement && !shipment.mainBodyName
  const insuresMainBody = isDrivers || (isInsurerBProduct(productId) && !lacksMainBody)

  return {
    product,
    productId,
    buyers,
    buyerType,
    isDrivers,
    types,
    guaranteeType: byValue ? CUSTOMER_VALUE : FIXED_QUOTA,
    byValue,
    byQuota: byValue ? undefined : coverByQuota(wishes, product, isDrivers),
    /** An ordinary fixed quota isn't priced beforehand. */
    needsQuote: Boolean(byValue || offer.isSpecialChannel),
    insuresMainBody,
    insuredName: insuresMainBody
      ? shipment.mainBodyName || shipment.companyName
      : (wishes.insuredName ?? shipment.companyName),
    agreed: Boolean(wishes.agreed),
  }
}

export type Plan = NonNullable<ReturnType<typeof planGuarantee>>
