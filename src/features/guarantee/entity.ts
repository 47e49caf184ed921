// A guarantee in the platform's words.
import type { GuaranteeRate } from '@/api/guarantee/guarantee'
import { queryGuaranteeRegistration } from '@/api/guarantee/guarantee-registrations'
import type { InsuranceEntity } from '@/api/guarantee/insurance-entity'
import { Switch } from '@/configs/trade-codes'
import { asText } from '@/utils/text'
import { DRIVER_GUARANTEE_PRODUCT_ID, GuaranteeBuyerType, isInsurerBProduct, PER_VEHICLE_UNIT } from './codes'
import type { InsuredShipment } from './offer'
import type { Plan, Wishes } from './plan'

/**
 * The last resort, when a driver's product names no charge of its own.
 */
const DEFAULT_DRIVER_SERVICE_CHARGE = 20

/** For one vehicle, in yuan; undefined while nobody has named a price. */
export function chargeOf({ needsQuote, isDrivers, product }: Plan, rate?: GuaranteeRate) {
  // A quoted plan has no charge until its rate has arrived, whatever the product says.
  if (needsQuote) return rate?.estimatePremium
  // Only null and undefined are passed over, so a charge of 0 is a price and doesn't lead to the
  // default.
  const drivers =
    product.driverServiceCharge ?? product.driverAnticipateServiceCharge ?? product.estimatePremium
  // A shipper's plan that needs no quote gets undefined here: feeRows shows it as '--', and
  // prepareInsuranceEntity stores '0'.
  return isDrivers ? (drivers ?? DEFAULT_DRIVER_SERVICE_CHARGE) : undefined
}

/** Every field is there, so that it replaces an earlier one wholly. */
export function prepareInsuranceEntity(
  plan: Plan,
  rate: GuaranteeRate | undefined,
  shipment: InsuredShipment,
): Required<InsuranceEntity> {
  const { productId, buyerType, isDrivers, byValue } = plan
  // Goes into `quota` for either buyer, and into `driverQuota` again when drivers buy.
  const quota = plan.byQuota?.quota ?? ''
  const charge = String(chargeOf(plan, rate) ?? 0)
  // `Required` makes the compiler refuse a forgotten field, which would let an older value
  // survive. A half-typed unit value loses its last dot: '12.' becomes '12', and '12.5' stays.
  // Both units are the vehicle, even where the goods are priced by something else. A driver's plan
  // stores its charge twice and '0' as unit fee.
  return {
    buyGuarantee: Switch.ON,
    buyerType,
    guaranteeType: plan.guaranteeType,
    productId,
    coverageLevel: byValue?.coverageLevel ?? '',
    unitValue: byValue?.unitValue.replace(/\.$/, '') ?? '',
    quota,
    insuredName: plan.insuredName.trim(),
    agreed: plan.agreed,

    unitServiceFee: String((!isDrivers && rate?.policyRate) || 0),
    anticipateServiceCharge: charge,
    minPremium: String(rate?.minPremium ?? 0),
    priceConfigCode: asText(rate?.priceConfigCode),
    ruleId: asText(rate?.ruleId),

    driverQuota: isDrivers ? quota : '',
    driverAnticipateServiceCharge: isDrivers ? charge : '0',
    driverUnitServiceFee: '0',

    insuranceTypeCode: asText(plan.product.insuranceTypeCode),
    insuredBusinessType:
      productId === DRIVER_GUARANTEE_PRODUCT_ID || isInsurerBProduct(productId) ? '30' : '20',
    insuredBusinessId: shipment.companyId,
    registrationScene: buyerType === GuaranteeBuyerType.SHIPPER ? '10' : '20',

    goodsName: shipment.goodsName,
    goodsNameId: shipment.goodsNameId,
    sendAddrProvince: shipment.sendAddrProvince,
    sendAddrProvinceName: shipment.sendAddrProvinceName,
    receiveAddrProvince: shipment.receiveAddrProvince,
    receiveAddrProvinceName: shipment.receiveAddrProvinceName,
    totalQuantity: shipment.totalQuantity,
    totalQuantityUnits: PER_VEHICLE_UNIT,
    quantityUnits: PER_VEHICLE_UNIT,
  }
}

/**
 * Unlike the entity above it leaves some fields out, such as `productId` and `insuredName`.
 * wishesOf looks at the switch first and reads nothing more from it.
 */
export const NOT_BOUGHT: InsuranceEntity = {
  buyGuarantee: Switch.OFF,
  buyerType: '',
  guaranteeType: '',
  coverageLevel: '',
  unitValue: '',
  quota: '',
  agreed: false,
  unitServiceFee: '0',
  anticipateServiceCharge: '0',
  driverQuota: '',
  driverAnticipateServiceCharge: '0',
  driverUnitServiceFee: '0',
  totalQuantityUnits: '',
  quantityUnits: '',
}

/** What the user had chosen. A main body as the insured wasn't their choice, and is left out. */
export function wishesOf(entity?: InsuranceEntity): Wishes {
  // No entity, or one that isn't switched on, means no wishes, even if other fields are filled in.
  if (entity?.buyGuarantee !== Switch.ON) return {}
  const wasMainBody = entity.productId === DRIVER_GUARANTEE_PRODUCT_ID || isInsurerBProduct(entity.productId)
  // An empty name becomes undefined as well. All other fields pass through unchanged, `agreed`
  // among them.
  return { ...entity, insuredName: (!wasMainBody && entity.insuredName) || undefined }
}

/** What a goods source was published with. */
export async function findGuaranteeRegistration(goodsId: string) {
  // The registration is found by the goods id as its batch number, and a single record is asked
  // for.
  const query = { currentPage: 1, pageLength: 1, filterModel: { batchNumber: goodsId } }
  return (await queryGuaranteeRegistration(query)).model?.at(0)
}

/** For a form that begins with a goods source: the same choices, to be priced and agreed to anew. */
export async function loadGuaranteeAgain(goodsId: string): Promise<InsuranceEntity | undefined> {
  const bought = await findGuaranteeRegistration(goodsId)
  if (!bought) return undefined
  // The form reads a unit value as that of one vehicle. A value registered for another unit, say a
  // ton, would be mistaken for a whole load's, so it is dropped.
  const isPerVehicle = asText(bought.quantityUnits) === PER_VEHICLE_UNIT
  // Charges, rates and `agreed` are left out on purpose of a new pricing and consent. The one
  // registered quota fills both quota fields, whoever the buyer was.
  return {
    buyGuarantee: Switch.ON,
    productId: asText(bought.productId),
    buyerType: asText(bought.buyerType),
    guaranteeType: asText(bought.guaranteeType),
    coverageLevel: asText(bought.coverageLevel),
    unitValue: asText((isPerVehicle && bought.unitValue) || ''),
    quota: asText(bought.quota),
    driverQuota: asText(bought.quota),
    insuredName: bought.insuredName,
  }
}
