// From a carrier order to a waybill of the transport management.
import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import type { CarrierOrder, CarrierOrderDetail } from '@/api/orders/carrier-orders'
import { isRoadTransportType } from '@/features/cargo/transport-types'
import { asText } from '@/utils/text'
import { isFlagged, isOpen } from './kinds'
import { tmsWaybillPage } from './pages'

const TMS_PRICING_UNITS: unknown[] = ['吨', '车', '方', '公斤']

/** What the goods source says counts before the order. */
export const resolveOrderTransportType = (
  order: CarrierOrderDetail,
  { transportInfo, goodsSource }: GoodsSourceDetail = {},
) =>
  [
    transportInfo?.transportType,
    goodsSource?.transportType,
    order.transportType,
    order.transportInfo?.transportType,
    goodsSource?.goodsTransportType,
  ].find(asText)

/** An unknown transport type passes: the form looks at it again. */
export const canCreateTmsWaybillFromOrder = (order: CarrierOrder, unitName?: string) =>
  isOpen(order) &&
  Number(order.remainQuantity) > 0 &&
  (!asText(order.transportType) || isRoadTransportType(order.transportType)) &&
  TMS_PRICING_UNITS.includes(unitName)

export const buildTmsWaybillCreateUrl = (order: CarrierOrder) =>
  tmsWaybillPage.address({
    fromCarrierOrder: 1,
    goodsId: order.goodsId,
    orderFlag: order.orderFlag,
    orderId: isFlagged(order) ? asText(order.orderId) : '',
  })
