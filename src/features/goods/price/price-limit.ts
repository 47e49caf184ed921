/*
 * Finds the permitted price range for a goods source from its detail. The detail is first turned
 * into the request that fetchPriceLimit takes, with gaps filled where a value is missing, and a
 * failed request ends in the empty range instead of an error, so a caller needs no handling of its
 * own for that.
 */
import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import type { PricedShipment } from '@/api/pricing/pricing'
import { CapacityType, EnquiryType } from '@/configs/trade-codes'
import { EMPTY_PRICE_LIMIT_RANGE, fetchPriceLimit } from '@/features/pricing/reference/price-limit'
import { collectVehicleRequirements, toVehicleTypeLengthList } from '@/features/pricing/reference/request'
import { ownCompanyId } from '@/store/own-company'
import { metresToKm } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'

/**
 * As a number, to be compared with the delivery mode, which is converted the same way.
 */
const FOR_DRIVERS = Number(CapacityType.DRIVER)

function toPricedShipment(detail: GoodsSourceDetail): PricedShipment {
  const { lineAddress: line, goodsInfo, goodsSource: source, transportInfo } = detail
  // Goods that don't say whom they are for count as goods for drivers.
  const deliveryMode = Number(source?.publishMainBodyType ?? FOR_DRIVERS)
  // Matters for drivers only: 10 for a fixed price, 20 otherwise. Goods for carriers get type 30
  // below, whatever their enquiry type.
  const forDrivers = isSameCode(source?.enquiryType, EnquiryType.FIXED) ? 10 : 20
  return {
    shipperId: ownCompanyId(),
    sourceProvince: asText(line?.sendAddrProvince),
    sourceCity: asText(line?.sendAddrCity),
    sourceDistrict: line?.sendAddrArea,
    destProvince: asText(line?.receiveAddrProvince),
    destCity: asText(line?.receiveAddrCity),
    destDistrict: line?.receiveAddrArea,
    goodsType: asText(goodsInfo?.goodsType),
    pricingUnit: asText(goodsInfo?.pricingUnit),
    transportMileage: metresToKm(line?.transportMileage) ?? 0,
    deliveryMode,
    deliveryTypeCode: deliveryMode === FOR_DRIVERS ? forDrivers : 30,
    deliveryTypeName: goodsInfo?.goodsName,
    enquiryType: source?.enquiryType,
    earliestLoadTime: source?.loadStime,
    latestLoadTime: source?.loadEtime,
    vehicleTypeLengthList: toVehicleTypeLengthList(
      collectVehicleRequirements(transportInfo?.vehicleRelList ?? []),
    ),
  }
}

/** No limit when it can't be told. */
export const fetchPriceLimitByDetail = (detail: GoodsSourceDetail) =>
  fetchPriceLimit(toPricedShipment(detail)).catch((error: unknown) => {
    // The error is logged because the empty range alone would not tell a failure from goods
    // without a limit.
    console.error('[限价] 获取限价范围失败:', error)
    return EMPTY_PRICE_LIMIT_RANGE
  })
