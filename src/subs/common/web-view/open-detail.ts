/*
 * Opens the waybill or order that a message refers to. The operation type selects the kind, the
 * record is queried by the message's id, and the detail page is opened with values from that
 * answer rather than from the message.
 */
import { getShippedOrderDetail } from '@/api/orders/carrier-orders'
import { queryWaybillBasicInfo } from '@/api/waybills/waybills'
import { textOf, type H5Data } from '@/features/h5/bridge'
import { orderDetailPage } from '@/features/orders/pages'
import { waybillDetailPage } from '@/features/waybills/pages'

/**
 * Typed as unknown so that `includes` takes the unchecked field. It compares strictly: the number
 * 16 matches, the text '16' doesn't.
 */
const WAYBILLS: unknown[] = [10, 16]
const ORDERS: unknown[] = [45, 46]

/** Opens what a message of the H5 message centre is about. */
export async function openDetailFromH5({ detail_type, waybill_id, operation_type }: H5Data) {
  if (detail_type !== 'waybill') return
  const id = textOf(waybill_id)
  if (WAYBILLS.includes(operation_type)) await openWaybill(id)
  else if (ORDERS.includes(operation_type)) await openOrder(id)
}

async function openWaybill(id: string) {
  const { model } = await queryWaybillBasicInfo({ waybillId: id })
  // Without a record nothing opens.
  if (!model) return
  const { waybillId, invoiceType } = model
  await waybillDetailPage.open({ waybillId, invoiceType })
}

async function openOrder(id: string) {
  const { model } = await getShippedOrderDetail({ orderId: id })
  if (!model) return
  const { orderId, orderSplit, orderFlag } = model
  await orderDetailPage.open({ orderId, orderType: 'shipment', orderSplit, orderFlag })
}
