// What the page asks the platform for: the order, and the parts that stand beside it.
import { queryGoodsDetail, queryGoodsSourcesByParent } from '@/api/goods/goods-sources'
import * as api from '@/api/orders/carrier-orders'
import { isTmsManualOrder } from '@/api/orders/order-kinds'
import { queryOrderAttachments } from '@/api/pictures/attachments'
import { isFlagged } from '@/features/orders/kinds'
import { loadPriceTypeList } from '@/features/pricing/price-types'
import { rowsOf } from '@/service/paging'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import type { Wanted } from './wanted'

type Order = api.CarrierOrderDetail

async function askForOrder(wanted: Wanted) {
  const { goodsId, orderId } = wanted
  if (wanted.isInTms) return api.findB2BTmsCarrierOrderDetail({ orderId })
  if (wanted.side === 'shipment') return api.getShippedOrderDetail({ orderId })
  if (isFlagged(wanted)) return api.findB2BCarrierOrderDetail({ goodsId, orderId })

  const answer = await api.findB2BCarrierOrderDetail({ goodsId })
  const found = asText(answer.model?.orderId)
  // After a cancellation the same goods may have been ordered anew.
  const isOther = orderId && found && found !== orderId
  return isOther ? api.findB2BCarrierOrderDetail({ goodsId, orderId }) : answer
}

/** The record, with the ids that the page was opened with. */
export async function loadOrder(wanted: Wanted): Promise<Order> {
  // Without the units, the quantities would stand bare for a moment.
  const [{ model }] = await Promise.all([askForOrder(wanted), loadPriceTypeList()])
  if (!model) throw new Error('The order has no detail')
  return {
    ...model,
    orderId: wanted.orderId || model.orderId,
    goodsId: wanted.goodsId || model.goodsId,
    orderFlag: numberOf(model.orderFlag) ?? wanted.orderFlag,
    orderSplit: wanted.orderSplit || asText(model.orderSplit),
    pricingTotalQuantity: model.pricingTotalQuantity ?? model.totalQuantity,
  }
}

export async function loadParentGoods(goodsId: string) {
  if (!goodsId) return {}
  return (await queryGoodsDetail({ goodsId })).model ?? {}
}

/** The goods sources in which the carrier has passed the order on. */
export async function loadCarrierGoods(goodsParentId: string, { orderId, orderFlag, createSource }: Order) {
  if (!goodsParentId || isTmsManualOrder(createSource)) return []
  const { model } = await queryGoodsSourcesByParent({ goodsParentId, orderId, orderFlag })
  return rowsOf(model)
}

export async function loadWaybillCounts({ orderCascadeCode }: Order) {
  if (!orderCascadeCode) return []
  const { model } = await api.queryOrderCascadeWaybillStatus({ orderCascadeCode })
  return rowsOf(model)
}

export async function loadStatementFiles(stmtNo: string) {
  if (!stmtNo) return []
  const { model } = await queryOrderAttachments({ bizId: stmtNo })
  return rowsOf(model)
}

export interface Statement {
  amount?: number
  remark?: string
  /** The first fifty of `total`. */
  payments: api.StatementPayment[]
  total: number
}

export async function loadStatement(stmtNo: string): Promise<Statement> {
  if (!stmtNo) return { payments: [], total: 0 }
  const query = { currentPage: 1, pageLength: 50, filterModel: { stmtNo } }
  const { model, total } = await api.pageQueryStatementPayRecords(query)
  const payments = rowsOf(model)
  const head = Array.isArray(model) ? undefined : model
  return {
    amount: head?.stmtAmount,
    remark: head?.remark,
    payments,
    total: total ?? head?.total ?? payments.length,
  }
}
