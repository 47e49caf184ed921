/*
 * Gives seeded orders their later history. seedOrder finds the order that came from a source,
 * changes it in place, and can then dispatch it to a waybill, complete it with a statement, or
 * cancel it together with its source. makePartOf instead ties a source to a parent order. Both
 * need the order to be in trade.orders already.
 */
import { Big } from 'big.js'
import { cancelOrder, completeOrder, passOn, quoteOfOrder } from '../deals/orders'
import { advance, dispatch } from '../other-side/steps'
import type { GoodsSource, Order, Statement, Trade } from '../records'
import { close } from '../sources'
import { ORDERS } from './ids'
import type { SourceRow } from './rows'
import { clockOfWaybill } from './clock'
import { tourWith } from './tour'

const HOUR = 3_600_000

export function makePartOf(trade: Trade, source: GoodsSource, orderName: string) {
  const order = trade.orders.find(({ id }) => id === ORDERS[orderName as keyof typeof ORDERS])!
  // Set before passOn, which is handed this same shipment with its parent order already named.
  Object.assign(source.shipment, {
    isFromCarrierOrder: true,
    goodsParentId: order.sourceId,
    sourceNo: order.id,
  })
  passOn(trade, source.companyId, source.shipment, source)
}

/** Paid in two parts, the second at the second try. */
function statementOf(trade: Trade, order: Order): Statement {
  const { unitPrice, quantity } = quoteOfOrder(trade, order)
  // For 900 tonnes at 102 this is 91800.00, so first is 27540.00 and rest 64260.00.
  const amount = Big(unitPrice).times(quantity)
  const first = amount.times(0.3).toFixed(2)
  const rest = amount.times(0.7).toFixed(2)
  return {
    id: order.id.replace('DD', 'DZ'),
    amount: amount.toFixed(2),
    remark: '磅单已核对无误',
    contracts: ['货物运输合同.pdf'],
    sheets: ['运费对账单.xlsx', '磅单汇总.pdf'],
    payments: [
      { amount: rest, status: 'paid' },
      { amount: rest, status: 'failed' },
      { amount: first, status: 'paid' },
    ],
  }
}

export function seedOrder(trade: Trade, source: GoodsSource, story: NonNullable<SourceRow['order']>) {
  const order = trade.orders.find(({ sourceId }) => sourceId === source.id)!
  const { goodsName, goodsType, packType, goodsTotalWeight, pricingTotalQuantity } =
    source.shipment.goodsItemInfo
  order.origin = story.origin ?? 'quote'
  order.carrierOrgId = story.carrierOrgId
  // The shipment counts tonnes and a tour counts kg, so 900 tonnes go in as 900,000.
  if (story.isTour)
    order.tour = tourWith({
      name: goodsName,
      category: goodsType,
      pack: packType,
      weight: goodsTotalWeight * 1000,
    })

  if (story.dispatched) {
    const at = new Date(+order.createdAt + 2 * HOUR)
    // A share of 0.5 of 900 tonnes dispatches 450. A share of 0 skips the block, just like a
    // missing one.
    const { waybill } = dispatch(trade, order, pricingTotalQuantity * story.dispatched, at)
    const [load, unload] = story.weights ?? []
    advance(trade, waybill, 'signed', { load, unload }, clockOfWaybill(waybill))
  }
  if (story.end === 'done') {
    completeOrder(trade, order)
    order.statement = statementOf(trade, order)
  }
  if (story.end === 'cancelled') {
    cancelOrder(trade, order)
    close(source, 'cancelled')
  }
}
