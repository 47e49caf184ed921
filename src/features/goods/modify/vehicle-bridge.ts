// Carries the choice of vehicles between a goods source that is being changed and the page that picks them.
import type { VehicleRequirement } from '@/api/cargo/vehicles'
import type { CapacityType, GoodsItemInfo } from '@/api/shipment/shipment-types'
import { storage } from '@/kit/storage'
import { isRecord } from '@/utils/records'

const KEY = 'modify-goods-vehicle-bridge'
export const MODIFY_GOODS_FROM = 'modifyGoods'

interface ModifyGoodsVehicleBridge extends VehicleRequirement {
  goodsId: string
  goodsItemInfo: GoodsItemInfo
  publishMainBodyType: CapacityType
  invoiceType: 10 | 20
  entrustType: 10 | 20
  /** The picker has stored a choice. */
  _confirmed: boolean
}

export function readModifyGoodsVehicleBridge(): Partial<ModifyGoodsVehicleBridge> | null {
  const stored = storage.get(KEY)
  return isRecord(stored) ? stored : null
}

export const confirmModifyGoodsVehicle = (choice: VehicleRequirement) =>
  storage.set(KEY, { goodsId: '', ...readModifyGoodsVehicleBridge(), ...choice, _confirmed: true })
