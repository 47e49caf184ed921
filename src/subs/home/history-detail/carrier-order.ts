import type { GoodsSource } from '@/api/goods/goods-sources'
import { isTmsDispatchOrder } from '@/api/orders/order-kinds'
import { CARRIER_ORDER_DETAIL_FUNC_ID, CARRIER_ORDER_FUNC_ID } from '@/configs/function-ids'
import { withPermission } from '@/features/account/usePermission'
import { navigateTo } from '@/kit/pages'
import { useGlobalToastStore } from '@/store/global-toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { asText } from '@/utils/text'

const open = withPermission([CARRIER_ORDER_FUNC_ID, CARRIER_ORDER_DETAIL_FUNC_ID], navigateTo)

/** The order that these goods were passed on from. */
export async function openCarrierOrderDetail(goods: GoodsSource) {
  const parentId = asText(goods.goodsParentId)
  const isTms = isTmsDispatchOrder(goods.createSource, goods.dsptCreateFlag, parentId)
  if (!isTms && !parentId) return useGlobalToastStore().error('缺少父货源号，无法查看承运订单详情')
  await open(
    buildUrlWithQuery('/subs/home/carrier-order-detail/index', {
      goodsId: isTms ? '' : parentId,
      orderId: asText(goods.carrierOrderNo),
      orderType: 'carrier',
      tmsDetail: isTms ? 1 : '',
      orderFlag: goods.orderFlag,
      orderSplit: goods.orderSplit,
    }),
  )
}
