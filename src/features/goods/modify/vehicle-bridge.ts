// Carries the choice of vehicles between a goods source that is being changed and the page that picks them.
import type { VehicleRequirement } from '@/api/cargo/vehicles'
import type { CapacityType, GoodsItemInfo } from '@/api/shipment/shipment-types'
import { storage } from '@/kit/storage'
import { isRecord } from '@/utils/records'

const KEY = 'modify-goods-vehicle-bridge'
export const MODIFY_GOODS_FROM = 'modifyGoods'

interface ModifyGoodsVehicleBridge extends VehicleRequirement {
  goodsId: string
  goodsItemInfo: Partial<GoodsItemInfo>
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

export const writeModifyGoodsVehicleBridge = (bridge: Omit<ModifyGoodsVehicleBridge, '_confirmed'>) =>
  storage.set(KEY, { ...bridge, _confirmed: false })

/** The picker's choice for this goods source, once. */
export function takeConfirmedVehicles(goodsId: string): VehicleRequirement | undefined {
  const bridge = readModifyGoodsVehicleBridge()
  if (!bridge?._confirmed || bridge.goodsId !== goodsId) return undefined
  storage.set(KEY, { ...bridge, _confirmed: false })
  return {
    vehicleTypeLength: bridge.vehicleTypeLength ?? '',
    goodsVehicleRelList: bridge.goodsVehicleRelList ?? [],
  }
}

export const clearModifyGoodsVehicleBridge = () => storage.remove(KEY)
