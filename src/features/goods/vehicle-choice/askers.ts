import type { VehicleRequirement } from '@/api/cargo/vehicles'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { PagePath } from '@/configs/pages'
import { confirmModifyGoodsVehicle, readModifyGoodsVehicleBridge } from '../modify/vehicle-bridge'
import { saveShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { useOpenedFromForm } from '@/features/shipment/draft/useOpenedFromForm'
import { normalizePublishForm } from '@/features/shipment/form/normalize'
import { formPageOf } from '@/features/shipment/publish-scene'

/** Who wants vehicles chosen: a form that is filled in, or a goods source that is changed. */
interface VehicleAsker {
  shipment: PublishFormData
  save: (choice: VehicleRequirement) => unknown
  /** The page to return to, when others may lie in between. */
  page?: PagePath
}

export function useFormAsAsker(): VehicleAsker {
  const { draft, scene } = useOpenedFromForm()
  return {
    shipment: draft,
    save({ goodsVehicleRelList, vehicleTypeLength }) {
      saveShipmentDraft('goodsVehicleRelList', goodsVehicleRelList)
      saveShipmentDraft('vehicleTypeLength', vehicleTypeLength)
    },
    page: formPageOf(scene),
  }
}

export function goodsSourceAsAsker(): VehicleAsker {
  const { invoiceType, entrustType, ...source } = readModifyGoodsVehicleBridge() ?? {}
  return {
    shipment: normalizePublishForm({ ...source, settlementInfo: { invoiceType, entrustType } }),
    save: confirmModifyGoodsVehicle,
  }
}
