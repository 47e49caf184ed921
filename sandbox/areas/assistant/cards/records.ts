// The book's records, in the words of the gateway's cards.
import type { ListRecord } from '../../../../src/api/assistant/card-types'
import { holds } from '../../../rights/demand'
import { ordersOf, sourcesOf, trade, waybillsOf } from '../../../trade/book'
import { GOODS_STATUS_CODES, ORDER_STATUS_CODES, WAYBILL_STATUS_CODES } from '../../../trade/codes'
import { quoteOfOrder, sourceOfOrder, statusOfOrder } from '../../../trade/deals/orders'
import { timeText } from '../../../trade/entries'
import { companyNameOf } from '../../../trade/parties'
import { amountOf } from '../../../trade/prices'
import type { GoodsSource, Waybill } from '../../../trade/records'
import { riskLevelOf } from '../../../trade/waybills/risks'
import { createdAtOf, weighedAt } from '../../../trade/waybills/waybills'
import { organisationFilter } from '../../account/organisations'
import type { Asking } from '../question'

const RISK_NAMES = { high: '高风险', medium: '中风险', low: '低风险' }
const ORDER_STATUS_NAMES = {
  toDispatch: '待调度',
  dispatching: '调度中',
  dispatched: '已调度',
  done: '已完成',
  cancelled: '已取消',
}

export const WAYBILL_LIST = '/subs/waybill/waybill-list/index'

/**
 * A code that the dictionary lacks gives undefined, but a dictionary that the platform lacks
 * throws.
 */
export const nameIn = ({ platform }: Asking, dictionary: string, code: string) =>
  platform.tables.dictionaries[dictionary][code]
const unitOf = (asking: Asking, code: string) => nameIn(asking, 'pvx_pricing_unit', code)

/**
 * Without a risk the level is never worked out, and the empty value itself is returned.
 */
export const riskNameOf = (waybill: Waybill) => waybill.risk && RISK_NAMES[riskLevelOf(waybill)]

/** The newest first. */
export const waybillsSeenBy = ({ of, user }: Asking) =>
  waybillsOf(of(trade), user).filter(({ orgId }) => organisationFilter(user)(orgId))

/**
 * Goods and orders share this, since an order shows the load of its source. Waybills take their
 * addresses from their stops instead.
 */
const loadOf = ({ shipment: { shippingInfo: way, goodsItemInfo: goods } }: GoodsSource) => ({
  origin: way.sendAddrShortName,
  destination: way.receiveAddrShortName,
  goodsName: goods.goodsName,
})

/**
 * Two filters apply in turn: what the book shows this user, then what the user's organisations
 * allow.
 */
export const goodsRecords = (asking: Asking) =>
  sourcesOf(asking.of(trade), asking.user)
    .filter(({ shipment }) => organisationFilter(asking.user)(shipment.orgId))
    .map((source): ListRecord => {
      const { goodsItemInfo: goods, settlementInfo: terms } = source.shipment
      // Sent as the code as well as the name, because the goods list is filtered by code.
      const statusCode = GOODS_STATUS_CODES[source.status]
      // Used for quantity and price alike: with the unit 吨, 32 reads "32吨" and a price of 50 reads
      // "50元/吨". A price of 0 or none leaves unitPrice undefined.
      const unit = unitOf(asking, goods.pricingUnit)
      return {
        ...loadOf(source),
        goodsId: source.id,
        statusCode,
        statusName: nameIn(asking, 'goods_status', statusCode),
        quantityDisplay: `${goods.pricingTotalQuantity}${unit}`,
        unitPrice: terms.unitPrice ? `${terms.unitPrice}元/${unit}` : undefined,
        createdAt: timeText(source.createdAt),
        appDetailUrl: `/subs/home/history-detail/index?goodsId=${source.id}`,
      }
    })

/**
 * Looks at each order from the user's side of the deal. The right needed, the organisation
 * checked, the counterparty named and the page opened all depend on that side, so they must change
 * together. An order that the user may not see yields an empty array, which flatMap drops.
 */
export function orderRecords(asking: Asking) {
  const { user, people } = asking
  const book = asking.of(trade)
  return ordersOf(book, user).flatMap((order): ListRecord[] => {
    const source = sourceOfOrder(book, order)
    const quote = quoteOfOrder(book, order)
    const status = statusOfOrder(book, order)
    // A user without a company matches no shipperId and is treated as the carrier.
    const isShipper = order.shipperId === user.company?.companyId
    if (!holds(user, isShipper ? 'shipmentOrders' : 'carrierOrders')) return []
    // The shipper's organisation stands on the shipment, the carrier's on the order. An order with
    // no carrier organisation is checked as the empty string.
    if (!organisationFilter(user)(isShipper ? source.shipment.orgId : (order.carrierOrgId ?? ''))) return []
    // An unlisted source gets no goodsId in the record, though the order still takes its load and
    // unit from it.
    const goodsId = source.isUnlisted ? undefined : source.id
    // Only the carrier's address uses this: an order from a quote ends in
    // "orderType=carrier&goodsId=…", any other in "orderType=carrier&tmsDetail=1". The shipper's
    // ends in "orderType=shipment".
    const kind = order.origin === 'quote' ? `&goodsId=${source.id}` : '&tmsDetail=1'
    return [
      {
        ...loadOf(source),
        orderId: order.id,
        goodsId,
        statusCode: ORDER_STATUS_CODES[status],
        statusName: ORDER_STATUS_NAMES[status],
        quantityDisplay: `${quote.quantity}${unitOf(asking, source.shipment.goodsItemInfo.pricingUnit)}`,
        freightDisplay: `${amountOf(quote.unitPrice, quote.quantity)}元`,
        counterpartyName: companyNameOf(people.companies, isShipper ? order.carrierId : order.shipperId),
        dealAt: timeText(order.createdAt),
        appDetailUrl: `/subs/home/carrier-order-detail/index?orderId=${order.id}&orderType=${isShipper ? 'shipment' : `carrier${kind}`}`,
      },
    ]
  })
}

/**
 * Keeps the choice and order of waybillsSeenBy, so the list agrees with the counts of the summary
 * cards.
 */
export const waybillRecords = (asking: Asking) =>
  waybillsSeenBy(asking).map((waybill): ListRecord => {
    const {
      id,
      stops,
      freight,
      driver: { name, phone, vehicle },
    } = waybill
    const statusCode = WAYBILL_STATUS_CODES[waybill.status]
    // Before the load is weighed this is empty, and then both loadTime and appLocationUrl stay
    // empty: the card offers a trajectory only for a loaded waybill.
    const loaded = weighedAt(waybill, 'load')
    // URLSearchParams escapes the values, which a plate with Chinese characters needs.
    const location = new URLSearchParams({
      waybillId: id,
      invokeType: '10',
      waybillStatus: statusCode,
      plateNumber: vehicle.plate,
      invoiceType: String(freight.terms.invoiceType),
    })
    // The first and the last stop stand for the whole route, so stops between them don't show. At
    // least one stop is required.
    return {
      waybillId: id,
      goodsId: waybill.sourceId,
      statusCode,
      statusName: nameIn(asking, 'mt_waybill_status', statusCode),
      riskLevelName: riskNameOf(waybill),
      loadAddress: stops[0].shortName,
      unloadAddress: stops.at(-1)!.shortName,
      plateNo: vehicle.plate,
      vehicleSpec: `${vehicle.length}米 ${vehicle.type}`,
      driverName: name,
      driverPhone: phone,
      unitPrice: `${freight.unitPrice}元/${unitOf(asking, freight.unit)}`,
      loadTime: loaded && timeText(loaded.at),
      acceptedAt: timeText(createdAtOf(waybill)),
      appDetailUrl: `/subs/waybill/waybill-detail/index?waybillId=${id}`,
      appLocationUrl: loaded && `/subs/waybill/trajectory-view/index-n?${location}`,
    }
  })
