import type { GoodsSource } from '@/api/goods/goods-sources'
import { withPermission } from '@/features/account/usePermission'
import { ORDER_DETAIL_FUNC_IDS, orderDetailUrl } from '@/features/orders/detail-page'
import { isTmsOrder } from '@/features/orders/kinds'
import { navigateTo } from '@/kit/pages'
import { useGlobalToastStore } from '@/store/global-toast'
import { asText } from '@/utils/text'

const open = withPermission(ORDER_DETAIL_FUNC_IDS.carrier, navigateTo)

/** The order that these goods were passed on from. */
export async function openCarrierOrderDetail(goods: GoodsSource) {
  const { createSource, dsptCreateFlag, orderFlag, orderSplit } = goods
  const ids = { orderId: asText(goods.carrierOrderNo), goodsId: asText(goods.goodsParentId) }
  const order = { ...ids, createSource, dsptCreateFlag, orderFlag, orderSplit }
  if (!isTmsOrder(order) && !order.goodsId)
    return useGlobalToastStore().error('缺少父货源号，无法查看承运订单详情')
  await open(orderDetailUrl(order, 'carrier'))
}
