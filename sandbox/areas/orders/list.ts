/*
 * Answers the order lists of both sides from one handler. Orders are first narrowed by side,
 * organisation and stored fields, then by customer; what remains is turned into card rows, which
 * are filtered by their displayed values, put in order and cut into a page.
 */
import type { CarrierOrderFilter, queryB2BOrders } from '../../../src/api/orders/carrier-orders'
import { page } from '../../answer'
import { area } from '../../area'
import { ordersOf, trade } from '../../trade/book'
import { sourceOfOrder, subOrdersOf } from '../../trade/deals/orders'
import { holds, is, isWithin } from '../../trade/entries'
import type { Order, Trade } from '../../trade/records'
import { organisationFilter } from '../account/organisations'
import { customerOf, orderRow } from './shapes'

const SHIPPERS_SIDE = '1'
const OLDEST_FIRST = '10'
const FOR_CARRIERS = '20'

/**
 * Codes are compared with `is` and typed texts with `holds`. Both work on the finished row, so a
 * search matches what the card shows.
 */
const fitsRow = (row: ReturnType<typeof orderRow>, asked: CarrierOrderFilter) =>
  (['orderStatus', 'createSource', 'transportType', 'fullProcessFlag'] as const).every(code =>
    is(asked[code], row[code]),
  ) &&
  (['orderId', 'goodsId', 'shipperCompanyName', 'startSiteShortName', 'endSiteShortName'] as const).every(
    text => holds(asked[text], row[text]),
  )

/** The carrier carries it themselves unless they have offered some of it to other carriers. */
const actualCarryFlag = (book: Trade, order: Order) =>
  subOrdersOf(book, order).some(({ shipment }) => is(FOR_CARRIERS, shipment.publishMainBodyType)) ? 0 : 1

/**
 * The flag is checked against null because 0 is a real filter value: it asks for orders with at
 * least one sub-order offered to carriers.
 */
const fitsRecord = (book: Trade, order: Order, asked: CarrierOrderFilter) =>
  is(asked.shipperCompanyId, order.shipperId) &&
  is(asked.carrierCompanyId, order.carrierId) &&
  (asked.actuCarryFlag == null || asked.actuCarryFlag === actualCarryFlag(book, order)) &&
  isWithin(order.createdAt, asked.quoteDealTimeStart, asked.quoteDealTimeEnd)

/** The lists of orders, and the words that their cards need. */
const list = area({ tables: { dictionaries: { pvx_enquiry_type: { '10': '议价', '20': '一口价' } } } })

list.on<typeof queryB2BOrders>('S /mt-order/page-query-B2B-order-list', call => {
  const { of, user, body } = call
  const { filterModel: asked = {} } = body
  const book = of(trade)
  const companyId = user.company?.companyId
  const isShown = organisationFilter(user, asked.orgIdList)
  // The shipper's organisation is kept on the goods source and the carrier's on the order itself.
  // Any `orderType` other than '1' gets the carrier's side.
  const isOfSide = (order: Order) =>
    asked.orderType === SHIPPERS_SIDE
      ? order.shipperId === companyId && isShown(sourceOfOrder(book, order).shipment.orgId)
      : order.carrierId === companyId && isShown(order.carrierOrgId ?? '')

  const found = ordersOf(book, user)
    .filter(order => isOfSide(order) && fitsRecord(book, order, asked))
    .filter(order => holds(asked.customerName, customerOf(book, order, call)))
    .map(order => orderRow(book, order, call))
    .filter(row => fitsRow(row, asked))
  // Must happen before paging, or each page would be reversed by itself. It relies on ordersOf
  // giving the newest first.
  if (asked.sort === OLDEST_FIRST) found.reverse()
  return page(found, body)
})

export default list
