import type * as api from '../../../src/api/orders/carrier-orders'
import { fail, ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { ownOrder, trade } from '../../trade/book'
import { cancelOrder, completeOrder } from '../../trade/deals/orders'
import { dispatch } from '../../trade/other-side/steps'

const BY_SHIPPER = 20

/** Whoever may see a side's orders may cancel them, but for those that were made by hand. */
function neededToCancel(call: Call<undefined, Parameters<typeof api.cancelMtOrder>[0]>) {
  if (call.body.operatorType === BY_SHIPPER) return 'shipmentOrders'
  return ownOrder(call, call.body.orderId).origin === 'manual' ? 'carrierOrders.cancel' : 'carrierOrders'
}

/** How an order ends: either side cancels it, or the shipper calls it done. */
const ending = area()

ending.on<typeof api.cancelMtOrder>('S /mt-order/cancel-mt-order', neededToCancel, call => {
  const order = ownOrder(call, call.body.orderId)
  const side = call.body.operatorType === BY_SHIPPER ? order.shipperId : order.carrierId
  if (side !== call.user.company?.companyId) return fail('无权操作该订单')
  cancelOrder(call.of(trade), order)
  return ok(null)
})

ending.on<typeof api.completeOrder>('S /mt-order/complete-order', 'shipmentOrders', call => {
  const order = ownOrder(call, call.body.orderId)
  if (order.shipperId !== call.user.company?.companyId) return fail('无权操作该订单')
  completeOrder(call.of(trade), order)
  return ok(null)
})

/** `/control/dispatch` has the carrier pass the newest order on to drivers. Also `orderId`, `quantity`. */
ending.control('dispatch', ({ of, query: { orderId, quantity } }) => {
  const book = of(trade)
  const order = book.orders.find(({ id }) => !orderId || id === orderId) ?? refuse('订单不存在')
  dispatch(book, order, quantity ? Number(quantity) : undefined)
})

export default ending
