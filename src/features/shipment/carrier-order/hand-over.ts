// How an order gets from its card or its detail to the publish page.
import { PricingUnit } from '@/configs/trade-codes'
import { accountRecord } from '@/store/account-record'
import { numberOf } from '@/utils/figures'
import type { CarrierOrderScene } from '../form/entry'

/** What is passed on. A row of the order list is one as it stands. */
export interface HandedOrder {
  /** The goods source behind the order. */
  goodsId?: string
  orderId: string
  orderSplit?: string
  goodsName?: string
  packType?: string
  settUnit?: string
  remainQuantity?: number
  goodsCatelogCode?: string
  goodsType?: string
  shipperCompanyId?: string
  tempCtrlRangeType?: number | string
}

export type CarrierOrderFindParams = ReturnType<typeof toFindParams>

const toFindParams = (type: CarrierOrderScene, order: HandedOrder) => ({
  type,
  goodsId: order.goodsId ?? '',
  orderId: order.orderId,
  orderSplit: order.orderSplit ?? '',
  goodsName: order.goodsName ?? '',
  packType: order.packType ?? '',
  pricingUnit: order.settUnit || PricingUnit.VEHICLE,
  remainQuantity: numberOf(order.remainQuantity),
  goodsCatelogCode: order.goodsCatelogCode || order.goodsType || '',
  shipperCompanyId: (type === 'findDriver' && order.shipperCompanyId) || '',
  tempCtrlRangeType: Number(order.tempCtrlRangeType) || 0,
})

const stored = {
  findDriver: accountRecord<CarrierOrderFindParams>(() => 'carrierOrderFindDriverParams'),
  findCarrier: accountRecord<CarrierOrderFindParams>(() => 'carrierOrderFindCarrierParams'),
}

export const storeCarrierOrderParams = (scene: CarrierOrderScene, order: HandedOrder) =>
  stored[scene].write(toFindParams(scene, order))

/** Only for pages whose address names the scene: an order left behind can't get into another shipment. */
export function takeCarrierOrderParams(scene: CarrierOrderScene) {
  const params = stored[scene].read()
  for (const record of Object.values(stored)) record.clear()
  return params
}
