/*
 * Builds the properties of the analytics events about reference prices and sends them.
 * trackReferencePriceEvent picks one of two shapes by the kind of form; the classic shape is made
 * from the full one by dropping, renaming and overwriting fields. The snapshot that goes out with
 * the published goods also supplies the deal prices and the suggestion here, so both reports agree
 * on them.
 */
import type { DealCase } from '@/api/pricing/pricing'
import { PricingUnit } from '@/configs/trade-codes'
import { omit } from '@/utils/records'
import { joined } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import type { ReferencePriceQuote } from './quote'
import { distinctOf, type ReferencePriceRequest, type Region } from './request'
import type { SuggestedPriceView } from './suggested-price'

const PAGE_NAME = '舟衡货主_发货页'

/** What the shipper had before their eyes. */
export interface Recommendation {
  /**
   * Missing when no estimate was had; the figures taken from it are then reported as ''.
   */
  quote?: ReferencePriceQuote
  view: SuggestedPriceView
  dealList?: DealCase[]
}

/**
 * Repeated values are reported once: two vehicles of length 4.2 give a single 4.2.
 */
const distinct = (parts: unknown[]) => joined(',', ...new Set(parts))
const regionName = (region: Region) => joined('-', region.provinceName, region.cityName, region.districtName)

/** Reported with the published goods source. */
export const toReferencePriceSnapshot = ({ quote, view, dealList = [] }: Recommendation) => ({
  minReasonablePrice: String(quote?.reasonable?.min ?? ''),
  maxReasonablePrice: String(quote?.reasonable?.max ?? ''),
  minPrice: String(quote?.display?.min ?? ''),
  maxPrice: String(quote?.display?.max ?? ''),
  recomFreightPriceList: joined(',', ...dealList.map(deal => Math.ceil(Number(deal.transportationExpenses)))),
  suggestPrice: view.prices.join(','),
})

export interface TrackedExtras {
  /**
   * Takes precedence over the price in the request, even when it is ''.
   */
  freightUnitPrice?: string
  /**
   * Left out of the event when empty, as is apiName.
   */
  requestStatus?: string
  /** When the deals were asked for, in ms. */
  askedAt?: number
  apiName?: 'reference-price' | 'deal-list'
}

function buildReferencePriceTrackProps(
  request: ReferencePriceRequest,
  shown: Recommendation & TrackedExtras,
) {
  const { vehicleRequirements: vehicles, pricingTotalQuantity: quantity, pricingUnit: unit } = request
  // Only the two joined lists are taken from the snapshot. The range ends are read from the quote
  // again because the snapshot holds them as text, while the event reports them as numbers.
  const snapshot = toReferencePriceSnapshot(shown)
  return {
    user_trace_id: request.userTraceId,
    fsrc_id: '',
    fsrc_type: '10',
    source: '发货',
    route: joined('_', ...[request.source, request.destination].map(regionName)),
    vehicle_length: distinct(vehicles.map(vehicle => vehicle.vehicleLength)),
    vehicle_model: distinct(vehicles.map(vehicle => vehicle.vehicleTypeName)),
    quantity: quantity ? `${quantity}${PricingUnit.wordOf(unit) || unit}` : '',
    transport_distance: request.transportMileageKm,
    goods_type: request.goodsTypeName || request.goodsType,
    negotiation_method: request.negotiationMethod,
    invoice_type: request.invoiceMethod,
    min_reasonable_price: shown.quote?.reasonable?.min ?? '',
    max_reasonable_price: shown.quote?.reasonable?.max ?? '',
    min_price: shown.quote?.display?.min ?? '',
    max_price: shown.quote?.display?.max ?? '',
    recom_freight_price_list: snapshot.recomFreightPriceList,
    suggest_price: snapshot.suggestPrice,
    calculation_source: shown.quote?.calculationSource ?? '',
    freight_unit_price: shown.freightUnitPrice ?? request.freightUnitPrice,
    ...(shown.requestStatus && { request_status: shown.requestStatus }),
    ...(shown.apiName && { request_api: shown.apiName }),
  }
}

/** The classic home tells less, and some of it under other names. */
function buildClassicTrackProps(request: ReferencePriceRequest, shown: Recommendation & TrackedExtras) {
  // The price is taken out here because the classic event reports it as input_content.
  const { freight_unit_price, ...all } = buildReferencePriceTrackProps(request, shown)
  // The classic event has room for one range: the reasonable one, or the displayed one where that
  // is missing. With 800 to 900 displayed and nothing reasonable, 800 and 900 go out as the
  // reasonable prices.
  const range = shown.quote?.reasonable ?? shown.quote?.display
  // The order matters: fields after the spread replace those of the full shape. Lengths and types
  // become arrays here, the quantity loses its unit, and the route joins its two ends with "-"
  // instead of "_".
  return {
    ...omit(all, 'source', 'min_price', 'max_price'),
    route: joined('-', ...[request.source, request.destination].map(regionName)),
    vehicle_length: distinctOf(request.vehicleRequirements, 'vehicleLength'),
    vehicle_model: distinctOf(request.vehicleRequirements, 'vehicleTypeName'),
    quantity: request.pricingTotalQuantity || '',
    min_reasonable_price: range?.min ?? '',
    max_reasonable_price: range?.max ?? '',
    input_content: freight_unit_price,
    calculation_source: '',
    timestamp: String(shown.askedAt ?? ''),
  }
}

export function trackReferencePriceEvent(
  event: string,
  request: ReferencePriceRequest | undefined,
  shown: Recommendation & TrackedExtras,
) {
  // Without a request this picks the full builder, but isBare then keeps it from being called.
  const build = request?.isClassic ? buildClassicTrackProps : buildReferencePriceTrackProps
  // A bare event carries the page name alone. That holds for a missing request and for the classic
  // popup, whatever was shown.
  const isBare = !request || (request.isClassic && event === 'freight_bid_popup')
  trackEvent(event, { page_name: PAGE_NAME, ...(!isBare && build(request, shown)) })
}
