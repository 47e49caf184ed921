/*
 * Finds the picture of a vehicle type by its Chinese name; several types share one picture.
 */
import {
  NEW_SHIPMENT_CAR_1_PNG as VAN,
  NEW_SHIPMENT_CAR_2_PNG as CONTAINER,
  NEW_SHIPMENT_CAR_3_PNG as BOX,
  NEW_SHIPMENT_CAR_4_PNG as INSULATED,
  NEW_SHIPMENT_CAR_5_PNG as HIGH_SIDED,
  NEW_SHIPMENT_CAR_6_PNG as FLAT_BED,
  NEW_SHIPMENT_CAR_7_PNG as LOW_BED,
  NEW_SHIPMENT_CAR_8_PNG as ANY,
  NEW_SHIPMENT_CAR_9_PNG as TANKER,
} from '@/static/remote-pictures'

const VEHICLE_TYPE_IMAGES: Record<string, string | undefined> = {
  面包车: VAN,
  依维柯: VAN,
  集装箱: CONTAINER,
  自卸: CONTAINER,
  飞翼车: CONTAINER,
  厢式: BOX,
  冷藏: INSULATED,
  厢式保温: INSULATED,
  棉被车: INSULATED,
  高栏: HIGH_SIDED,
  平板: FLAT_BED,
  高低板: LOW_BED,
  爬梯车: LOW_BED,
  罐式车: TANKER,
}

/**
 * A name without an entry, or none at all, gets the picture for any vehicle.
 */
export const vehiclePicture = (typeName = '') => VEHICLE_TYPE_IMAGES[typeName] ?? ANY
