// A guarantee for a waybill that was published without one.
import type { GuaranteeOffer } from '@/api/guarantee/guarantee'
import type { NewGuarantee } from '@/api/guarantee/guarantee-registrations'
import type { InsuranceEntity } from '@/api/guarantee/insurance-entity'
import type { WaybillDetail } from '@/api/waybills/waybill-detail-types'
import { PER_VEHICLE_UNIT } from '@/features/guarantee/codes'
import type { InsuredShipment } from '@/features/guarantee/offer'
import type { CheckedRow } from '@/features/waybills/actions/supplement-insurance'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

/** The guarantee service's names for the goods come before the waybill's. */
export function insuredWaybill(
  row?: CheckedRow,
  check?: GuaranteeOffer,
  detail?: WaybillDetail | null,
): InsuredShipment {
  // The company comes from the signed-in user and not from the waybill; it becomes the buyer's
  // name in `toRegistration`.
  const company = useUserStore().companyModel
  const goods = detail?.goodsInfoDTO
  // The fallbacks use `||`, so an empty string or a 0 also gives way to the next source. With a
  // pricingTotalQuantity of 0 and a dispatchQuantity of 2 the total is 2, and a value that isn't a
  // number ends as 0. While the detail is absent, the unit is the one per vehicle and the total is
  // 0; the places and the goods' names don't need the detail.
  return {
    companyId: asText(company?.companyId),
    companyName: asText(company?.companyName),
    mainBodyId: asText(row?.networkMainBodyId || row?.accountInfoDTO?.networkMainBodyId),
    mainBodyName: asText(
      row?.networkMainBodyName || row?.accountInfoDTO?.networkMainBodyName || row?.networkCompanyName,
    ),
    sendAddrProvince: asText(row?.departureAddress?.provinceCode),
    sendAddrProvinceName: asText(row?.departureAddress?.provinceName),
    receiveAddrProvince: asText(row?.destinationAddress?.provinceCode),
    receiveAddrProvinceName: asText(row?.destinationAddress?.provinceName),
    transportMileage: asText(row?.transportMileage),
    goodsType: asText(check?.categoryLevelSecond || row?.goodsType),
    goodsNameId: asText(check?.goodsNameId || row?.goodsNameId),
    goodsName: asText(check?.goodsName || row?.goodsName),
    pricingUnit: asText(goods?.pricingUnit || detail?.pricingMethod) || PER_VEHICLE_UNIT,
    totalQuantity: Number(goods?.pricingTotalQuantity || detail?.dispatchQuantity || goods?.totalWeight) || 0,
  }
}

/**
 * Turns an empty text into undefined, which JSON.stringify leaves out of an object, so a field
 * without a value isn't registered as an empty one. A number is not meant for it; those are
 * converted separately.
 */
const ifSet = (text = '') => text || undefined

/**
 * Joins three sources: the row identifies the waybill, the shipment gives the places and the
 * goods, and the entity gives the insurance terms and prices. The quantity is fixed at one vehicle
 * whatever unit the shipment is priced in, so a waybill of 30 tonnes is still registered with a
 * planQuantity of 1. A unitValue or quota of 0 is dropped as not set, while a service charge, unit
 * fee or minimum premium of 0 is kept as a real amount.
 */
export const toRegistration = (
  { waybillId, goodsId, goodsInfoDTO }: CheckedRow,
  entity: Required<InsuranceEntity>,
  shipment: InsuredShipment,
): NewGuarantee => ({
  bizId: waybillId,
  numberType: '60',
  registrationScene: 40,
  sendCar: false,
  goodsId: ifSet(goodsId || goodsInfoDTO?.goodsId),
  mainBodyId: ifSet(shipment.mainBodyId),
  mainBodyName: ifSet(shipment.mainBodyName),
  startProvince: ifSet(shipment.sendAddrProvinceName),
  startProvinceCode: ifSet(shipment.sendAddrProvince),
  endProvince: ifSet(shipment.receiveAddrProvinceName),
  endProvinceCode: ifSet(shipment.receiveAddrProvince),
  goodsNameId: ifSet(shipment.goodsNameId),
  goodsName: ifSet(shipment.goodsName),
  categoryLevelSecond: ifSet(shipment.goodsType),

  buyerType: entity.buyerType,
  buyerName: ifSet(shipment.companyName),
  insuredName: entity.insuredName,
  insuredBusinessId: ifSet(entity.insuredBusinessId),
  insuredBusinessType: entity.insuredBusinessType,
  productId: entity.productId,
  insuranceTypeCode: ifSet(entity.insuranceTypeCode),
  guaranteeType: entity.guaranteeType,
  coverageLevel: ifSet(entity.coverageLevel),
  unitValue: Number(entity.unitValue) || undefined,
  quota: Number(entity.quota) || undefined,

  planQuantity: 1,
  pricingUnit: PER_VEHICLE_UNIT,
  quantityUnits: PER_VEHICLE_UNIT,
  anticipateServiceCharge: Number(entity.anticipateServiceCharge),
  unitServiceFee: Number(entity.unitServiceFee),
  minPremium: Number(entity.minPremium),
  priceConfigCode: ifSet(entity.priceConfigCode),
  ruleId: ifSet(entity.ruleId),
})
