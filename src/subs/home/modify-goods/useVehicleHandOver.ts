/*
 * Carries the vehicles of a goods change to their own page and back over a bridge. Opening writes
 * the present vehicles there, together with the load and terms of the goods. Each show of this
 * page takes what was confirmed for this goodsId and keeps the present vehicles if there is
 * nothing, and unloading the page clears the bridge.
 */
import { CapacityType, EntrustType, InvoiceType } from '@/configs/trade-codes'
import type { ModifiableGoods } from '@/features/goods/modify/modifiable'
import type { Modification } from '@/features/goods/modify/modification'
import {
  clearModifyGoodsVehicleBridge,
  MODIFY_GOODS_FROM,
  takeConfirmedVehicles,
  writeModifyGoodsVehicleBridge,
} from '@/features/goods/modify/vehicle-bridge'
import { classicVehiclePage, vehicleModelPage } from '@/features/shipment/pages'
import { onShow, onUnload } from '@/kit/pages'

/** Gives the function that opens the vehicles' page; what is chosen there goes into the change. */
export function useVehicleHandOver(change: Modification, goods: ModifiableGoods) {
  onShow(() => (change.vehicles = takeConfirmedVehicles(goods.goodsId) ?? change.vehicles))
  onUnload(clearModifyGoodsVehicleBridge)

  return function chooseVehicles() {
    writeModifyGoodsVehicleBridge({
      ...change.vehicles,
      goodsId: goods.goodsId,
      goodsItemInfo: goods.load,
      publishMainBodyType: goods.terms.isForCarriers ? CapacityType.CARRIER : CapacityType.DRIVER,
      invoiceType: goods.isInvoiced ? InvoiceType.SPECIAL : InvoiceType.NONE,
      entrustType: goods.isEntrusted ? EntrustType.ENTRUSTED : EntrustType.OWN,
    })
    const query = JSON.stringify({ goods: goods.load, from: MODIFY_GOODS_FROM })
    // Goods with a tmplType open the vehicle model page, others the classic one, both with the
    // same query.
    return (goods.tmplType ? vehicleModelPage : classicVehiclePage).open({ query })
  }
}
