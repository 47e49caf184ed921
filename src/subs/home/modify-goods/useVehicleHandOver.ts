import type { ModifiableGoods } from '@/features/goods/modify/modifiable'
import type { Modification } from '@/features/goods/modify/modification'
import {
  clearModifyGoodsVehicleBridge,
  MODIFY_GOODS_FROM,
  takeConfirmedVehicles,
  writeModifyGoodsVehicleBridge,
} from '@/features/goods/modify/vehicle-bridge'
import { VEHICLE_PAGE } from '@/features/shipment/goods/pages'
import { navigateTo, onShow, onUnload } from '@/kit/pages'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

/** For goods sources that come from no template. */
const CLASSIC_VEHICLE_PAGE = '/subs/home/select-vehicle-model/index'

/** Gives the function that opens the vehicles' page; what is chosen there goes into the change. */
export function useVehicleHandOver(change: Modification, goods: ModifiableGoods) {
  onShow(() => (change.vehicles = takeConfirmedVehicles(goods.goodsId) ?? change.vehicles))
  onUnload(clearModifyGoodsVehicleBridge)

  return function chooseVehicles() {
    writeModifyGoodsVehicleBridge({
      ...change.vehicles,
      goodsId: goods.goodsId,
      goodsItemInfo: goods.load,
      publishMainBodyType: goods.terms.isForCarriers ? '20' : '10',
      invoiceType: goods.isInvoiced ? 20 : 10,
      entrustType: goods.isEntrusted ? 20 : 10,
    })
    const query = JSON.stringify({ goods: goods.load, from: MODIFY_GOODS_FROM })
    return navigateTo(buildUrlWithQuery(goods.tmplType ? VEHICLE_PAGE : CLASSIC_VEHICLE_PAGE, { query }))
  }
}
