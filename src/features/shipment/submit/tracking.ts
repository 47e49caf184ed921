// What the analysts hear of a shipment that the platform has taken.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { PriceDifferenceType, PricingUnit } from '@/configs/trade-codes'
import { fetchGoodsTypeTree, getGoodsCatalogName } from '@/features/cargo/goods-categories'
import { SIDES } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import type { toReferencePriceSnapshot } from '@/features/pricing/reference/tracking'
import { convertTaxPrice } from '@/features/pricing/tax'
import { metresToKm } from '@/utils/figures'
import { isSameCode } from '@/utils/text'
import { globalTracker, trackEvent } from '@/utils/track'
import { PUBLISH_PAGE_LABEL, trackPublishEvent } from '../tracking/events'

type ShownPrices = ReturnType<typeof toReferencePriceSnapshot>

const placesOf = (form: PublishFormData) => SIDES.map(side => readAddress(side, form.shippingInfo))
const joined = (parts: string[], separator: string) => parts.filter(Boolean).join(separator)
const distinct = (parts: string[]) => joined([...new Set(parts)], ',')

async function outline(form: PublishFormData) {
  const { goodsItemInfo: goods, shippingInfo } = form
  const [departure, destination] = placesOf(form).map(
    ({ province, city, area }) => `${province}-${city}-${area}`,
  )
  const categories = await fetchGoodsTypeTree().catch(() => [])
  return {
    category:
      categories.find(top => isSameCode(top.goodsCatelogCode, goods.goodsType))?.goodsCatelogName ?? '',
    departure,
    destination,
    loading: `${shippingInfo.loadStime}~${shippingInfo.loadEtime}`,
  }
}

export async function trackPublishSubmitEvent(form: PublishFormData, goodsId: string) {
  const { goodsItemInfo: goods } = form
  const { category, departure, destination, loading } = await outline(form)
  trackEvent('cg_release_submit', {
    goods_id: goodsId,
    goods_Type: category,
    departure,
    destination,
    Weight: goods.goodsTotalWeight,
    // The analysts spell it so.
    olume: goods.goodsTotalVolume,
    delivery_time: loading,
    cankaojia: '',
  })
}

/** The same event, by the names that the classic forms have for its properties. */
export async function trackClassicSubmitEvent(form: PublishFormData, goodsId: string, shown: ShownPrices) {
  const { category, departure, destination, loading } = await outline(form)
  const range = [shown.minReasonablePrice, shown.maxReasonablePrice]
  globalTracker.track('cg_release_submit', {
    fsrc_id: goodsId,
    goods_type: category,
    origin: departure,
    destination,
    weight: form.goodsItemInfo.goodsTotalWeight,
    volume: form.goodsItemInfo.goodsTotalVolume,
    delivery_time: loading,
    reference_price: range.every(Boolean) ? range.join('-') : '',
  })
}

/** With the prices that were recommended for it. */
export function trackGoodsDeliverySuccess(form: PublishFormData, goodsId: string, shown: ShownPrices) {
  const { goodsItemInfo: goods, goodsVehicleRelList: vehicles, settlementInfo, shippingInfo } = form
  const { unitPrice, priceDifferenceType, taxRate } = settlementInfo
  const regions = placesOf(form).map(place =>
    joined([place.provinceName, place.cityName, place.areaName], '-'),
  )
  trackPublishEvent('goods_delivery_success', {
    page_name: PUBLISH_PAGE_LABEL,
    page_label: PUBLISH_PAGE_LABEL,
    fsrc_id: goodsId,
    fsrc_type: form.publishMainBodyType,
    user_trace_id: form.traceGoodsId,
    route: joined(regions, '_'),
    transport_distance: metresToKm(shippingInfo.transportMileage),
    vehicle_length: distinct(vehicles.flatMap(vehicle => vehicle.vehicleLength)),
    vehicle_model: distinct(vehicles.map(vehicle => vehicle.vehicleTypeName)),
    goods_type: getGoodsCatalogName(goods.goodsType),
    quantity: goods.pricingTotalQuantity
      ? `${goods.pricingTotalQuantity}${PricingUnit.wordOf(goods.pricingUnit)}`
      : '',
    negotiation_method: settlementInfo.enquiryType,
    invoice_type: settlementInfo.invoiceType,
    freight_unit_price:
      unitPrice && priceDifferenceType === PriceDifferenceType.INCLUSIVE
        ? convertTaxPrice(unitPrice, taxRate, true)
        : unitPrice,
    min_reasonable_price: shown.minReasonablePrice,
    max_reasonable_price: shown.maxReasonablePrice,
    min_price: shown.minPrice,
    max_price: shown.maxPrice,
    suggest_price: shown.suggestPrice,
    recom_freight_price_list: shown.recomFreightPriceList,
  })
}
