/*
 * Opens the carrier's order behind a goods source, from the order number and the parent goods
 * source it carries.
 */
import type { GoodsSource } from '@/api/goods/goods-sources'
import { isTmsOrder } from '@/features/orders/kinds'
import { openOrderDetail } from '@/features/orders/pages'
import { ORDER_SIDES } from '@/features/orders/sides'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'

/**
 * Created once for the module, so all callers share one command.
 */
const opening = useCommand({
  needs: ORDER_SIDES.carrier.detail,
  run: (_, order: Parameters<typeof openOrderDetail>[0]) => openOrderDetail(order, 'carrier'),
})

/** The order that these goods were passed on from. */
export async function openCarrierOrderDetail(goods: GoodsSource) {
  const { createSource, dsptCreateFlag, orderFlag, orderSplit } = goods
  const ids = { orderId: asText(goods.carrierOrderNo), goodsId: asText(goods.goodsParentId) }
  const order = { ...ids, createSource, dsptCreateFlag, orderFlag, orderSplit }
  // Outside the transport management a carrier's order is found by its goods source, so without a
  // parent id there is nothing to open.
  if (!isTmsOrder(order) && !order.goodsId) return toast.error('缺少父货源号，无法查看承运订单详情')
  await opening.run(order)
}
