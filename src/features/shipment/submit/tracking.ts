// What the analysts hear of a shipment that the platform has taken.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { PriceDifferenceType, PricingUnit } from '@/configs/trade-codes'
import { fetchGoodsTypeTree, getGoodsCatalogName } from '@/features/cargo/goods-categories'
import { SIDES } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import type { toReferencePriceSnapshot } from '@/features/pricing/reference/tracking'
import { convertTaxPrice } from '@/features/pricing/tax'
import { metresToKm } from '@/utils/figures'
import { isSameCode, joined } from '@/utils/text'
import { globalTracker, trackEvent } from '@/utils/track'
import { PUBLISH_PAGE_LABEL, trackPublishEvent } from '../tracking/events'

type ShownPrices = ReturnType<typeof toReferencePriceSnapshot>

/**
 * Comes in the order of SIDES. `outline` relies on the loading side being first when it names the
 * two places.
 */
const placesOf = (form: PublishFormData) => SIDES.map(side => readAddress(side, form.shippingInfo))
/**
 * Drops repeats and empty texts and keeps the order of first appearance: '13', '', '13', '9.6'
 * becomes '13', '9.6'.
 */
const distinct = (parts: string[]) => [...new Set(parts)].filter(Boolean)

/**
 * Shared by the two submit events, which differ in the names of their properties and in what they
 * say of the price.
 */
async function outline(form: PublishFormData) {
  const { goodsItemInfo: goods, shippingInfo } = form
  // The hyphens are fixed, so an empty city still leaves its place: 'A--C'.
  const [departure, destination] = placesOf(form).map(
    ({ province, city, area }) => `${province}-${city}-${area}`,
  )
  // A category tree that can't be loaded costs the event only its category, which is then empty.
  // Without this catch the whole event would be lost.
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
  // The event goes out only after the category tree has come or failed. The caller doesn't need to
  // wait for that, since the shipment exists already.
  const { category, departure, destination, loading } = await outline(form)
  trackEvent('cg_release_submit', {
    goods_id: goodsId,
    goods_Type: category,
    departure,
    destination,
    Weight: goods.goodsTotalWeight,
    // Misspelt on purpose: the analysts know it by this name.
    olume: goods.goodsTotalVolume,
    delivery_time: loading,
    cankaojia: '',
  })
}

/** The same event, by the names that the classic forms have for its properties. */
export async function trackClassicSubmitEvent(form: PublishFormData, goodsId: string, shown: ShownPrices) {
  const { category, departure, destination, loading } = await outline(form)
  // A range needs both ends: 90 and 110 give '90-110', while a missing end gives an empty text and
  // not half a range.
  const range = [shown.minPrice, shown.maxPrice]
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

/**
 * Gathers what both delivery events tell. Regions, lengths and models stay lists, because each
 * event puts them together in its own way: one joins the regions with '_' and the other with '-'.
 * What is the same for both goes into `common`, so a property added there reaches both events.
 */
function describeDelivery(form: PublishFormData, goodsId: string) {
  const { goodsItemInfo, goodsVehicleRelList: vehicles, settlementInfo, shippingInfo } = form
  return {
    regions: placesOf(form).map(place => joined('-', place.provinceName, place.cityName, place.areaName)),
    lengths: distinct(vehicles.flatMap(vehicle => vehicle.vehicleLength)),
    models: distinct(vehicles.map(vehicle => vehicle.vehicleTypeName)),
    common: {
      page_name: PUBLISH_PAGE_LABEL,
      fsrc_id: goodsId,
      fsrc_type: form.publishMainBodyType,
      user_trace_id: form.traceGoodsId,
      transport_distance: metresToKm(shippingInfo.transportMileage),
      goods_type: getGoodsCatalogName(goodsItemInfo.goodsType),
      negotiation_method: settlementInfo.enquiryType,
      invoice_type: settlementInfo.invoiceType,
    },
  }
}

/** With the prices that were recommended for it. */
export function trackGoodsDeliverySuccess(form: PublishFormData, goodsId: string, shown: ShownPrices) {
  // A quantity of 30 is reported with the word for its unit behind it. When it is zero or missing
  // the text is empty, so that no unit stands alone.
  const { pricingTotalQuantity: quantity, pricingUnit } = form.goodsItemInfo
  // Only a price that is entered as INCLUSIVE goes through the tax conversion, with the rate of
  // the form. An empty price, or one of another type, is reported as it was entered.
  const { unitPrice, priceDifferenceType, taxRate } = form.settlementInfo
  const { regions, lengths, models, common } = describeDelivery(form, goodsId)
  trackPublishEvent('goods_delivery_success', {
    ...common,
    page_label: PUBLISH_PAGE_LABEL,
    route: joined('_', ...regions),
    vehicle_length: lengths.join(','),
    vehicle_model: models.join(','),
    quantity: quantity ? `${quantity}${PricingUnit.wordOf(pricingUnit)}` : '',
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

/** The classic forms tell less, and for them the displayed range is the reasonable one. */
export function trackClassicDeliverySuccess(form: PublishFormData, goodsId: string, shown: ShownPrices) {
  // The event has the same name as in `trackGoodsDeliverySuccess`, but lengths and models go out
  // as arrays here and as comma-separated text there. Whoever reads the event has to expect both.
  const { regions, lengths, models, common } = describeDelivery(form, goodsId)
  trackPublishEvent('goods_delivery_success', {
    ...common,
    route: joined('-', ...regions),
    vehicle_length: lengths,
    vehicle_model: models,
    min_reasonable_price: shown.minPrice,
    max_reasonable_price: shown.maxPrice,
    recom_freight_price_list: '',
  })
}
