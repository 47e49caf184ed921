/*
 * Reads from a shipment form what pricing needs: the unit, the terms of the price, and the request
 * for a reference price. The request uses the same unit and terms as the form's own price, so both
 * are reckoned alike. Nothing here keeps state or writes to the form; callers evaluate it again
 * when the form changes.
 */
import type { PublishFormData, ShippingInfo } from '@/api/shipment/shipment-types'
import { PriceDifferenceType, PricingUnit } from '@/configs/trade-codes'
import { getGoodsCatalogName } from '@/features/cargo/goods-categories'
import { collectVehicleRequirements, type ReferencePriceRequest } from '@/features/pricing/reference/request'
import { exclusivePrice, type PriceTerms } from '@/features/pricing/tax'
import { metresToKm } from '@/utils/figures'
import { isClassic, isFindCarrier } from '../model/kinds'

/**
 * An empty unit counts as per vehicle, so going from empty to an explicit VEHICLE is no change of
 * unit.
 */
export const pricingUnitOf = (form: PublishFormData) => form.goodsItemInfo.pricingUnit || PricingUnit.VEHICLE

export const priceTermsOf = (form: PublishFormData, roundingMode: string): PriceTerms => ({
  taxRate: form.settlementInfo.taxRate,
  isInclusive: form.settlementInfo.priceDifferenceType === PriceDifferenceType.INCLUSIVE,
  isForCarriers: isFindCarrier(form),
  roundingMode,
})

/**
 * The side is the prefix of the field names: 'send' reads sendAddrProvince and so on. The district
 * is stored under Area.
 */
const regionOf = (info: ShippingInfo, side: 'send' | 'receive') => ({
  provinceCode: info[`${side}AddrProvince`],
  provinceName: info[`${side}AddrProvinceName`],
  cityCode: info[`${side}AddrCity`],
  cityName: info[`${side}AddrCityName`],
  districtCode: info[`${side}AddrArea`],
  districtName: info[`${side}AddrAreaName`],
})

/** Undefined for carriers, and until the mileage and the goods are known. */
export function buildReferencePriceRequest(
  form: PublishFormData,
  { shipperId, roundingMode }: { shipperId: string; roundingMode: string },
): ReferencePriceRequest | undefined {
  const { shippingInfo, goodsItemInfo: goods, settlementInfo } = form
  const km = metresToKm(shippingInfo.transportMileage)
  // An unknown mileage and one of 0 both end it here.
  if (isFindCarrier(form) || !shipperId || !km || !goods.goodsType) return undefined

  // An exclusive price of 0 is sent as an empty text, not as '0', and isClassic is left out
  // altogether unless the form is classic.
  return {
    shipperId,
    source: regionOf(shippingInfo, 'send'),
    destination: regionOf(shippingInfo, 'receive'),
    transportMileageKm: km,
    goodsType: goods.goodsType,
    goodsTypeName: getGoodsCatalogName(goods.goodsType) || goods.goodsName,
    goodsName: goods.goodsName,
    isTemperatureControlled: Boolean(goods.tempCtrlRangeType),
    pricingUnit: pricingUnitOf(form),
    pricingTotalQuantity: goods.pricingTotalQuantity,
    negotiationMethod: settlementInfo.enquiryType,
    invoiceMethod: settlementInfo.invoiceType,
    loadingTimeStart: shippingInfo.loadStime,
    loadingTimeEnd: shippingInfo.loadEtime,
    vehicleRequirements: collectVehicleRequirements(form.goodsVehicleRelList),
    freightUnitPrice: String(
      exclusivePrice(settlementInfo.unitPrice, priceTermsOf(form, roundingMode)) || '',
    ),
    userTraceId: form.traceGoodsId,
    ...(isClassic(form) && { isClassic: true }),
  }
}
