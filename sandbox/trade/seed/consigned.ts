/*
 * Puts further loads on the road for orders that the demo company has given to carriers. Each row
 * bids on the first sub-order of its order, adjusts the waybill that comes of it, and then
 * advances it to the row's status. The orders and their sub-orders must have been seeded before.
 */
import { subOrdersOf } from '../deals/orders'
import { nextId } from '../entries'
import { NO_VEHICLE } from '../fleet/drivers'
import { advance, bid } from '../other-side/steps'
import type { Trade } from '../records'
import { createdAtOf } from '../waybills/waybills'
import { clockOfWaybill } from './clock'
import { CONSIGNED_WAYBILLS, type ConsignedRow } from './consigned-rows'
import { ORDERS, WAYBILLS, type WaybillName } from './ids'
import { INVOICED } from './rows'
import { ADDRESS_BOOK } from './shipments'

const HOUR = 3_600_000

export function seedConsignedWaybills(trade: Trade) {
  const now = Date.now()
  for (const [name, row] of Object.entries<ConsignedRow>(CONSIGNED_WAYBILLS)) {
    const {
      waybill: progress,
      order = 'givenDispatching',
      hasInvoice,
      unloadsTwice,
      isWrittenByHand,
      ...consignor
    } = row
    const [goal, hoursAgo, load, unload] = progress
    const [source] = subOrdersOf(
      trade,
      trade.orders.find(({ id }) => id === ORDERS[order])!,
    )
    // Counts on a bid that yields a waybill at once, with no quote left to confirm.
    const waybill = bid(trade, source, {}, new Date(now - hoursAgo * HOUR)).waybill!
    // Two rows share the same list of fees; the clone keeps a change to one waybill out of the
    // other.
    Object.assign(waybill, { id: WAYBILLS[name as WaybillName], consignor: structuredClone(consignor) })
    if (hasInvoice) {
      waybill.kind = 'networkFreight'
      Object.assign(waybill.freight.terms, structuredClone(INVOICED))
    }
    if (isWrittenByHand) {
      waybill.kind = 'tms'
      waybill.driver = { ...waybill.driver, vehicle: NO_VEHICLE }
      waybill.tms = { openedAt: createdAtOf(waybill), isHiddenFromDriver: false, invoicesDriverCosts: true }
    }
    if (unloadsTwice) {
      const [stop] = ADDRESS_BOOK.find(entry => entry.name === '无锡西站仓')!.stops
      waybill.stops.splice(1, 0, { ...stop, side: 'unload', id: nextId(trade) })
    }
    // The clock reads the id and the number of stops when it is made, so both have to be final by
    // now.
    advance(trade, waybill, goal, { load, unload }, clockOfWaybill(waybill))
  }
}
