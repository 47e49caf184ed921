import { watch } from 'vue'
import { fetchCarLoadWeight } from '@/api/cargo/vehicles'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { loadQuantityRule } from '@/features/pricing/price-types'
import { useLoaded } from '@/hooks/useLoaded'
import { mayView, viewableFieldText, type ViewField } from '../model/consigned'
import { loadWaybillDicts } from '../model/dictionaries'
import { loadWaybillTrackingNodes } from './nodes'

export interface TrackingTabProps {
  waybillId: string
  detailData: WaybillDetail
}

/** Loads anew with each new detail, which comes after every change and at each return from an editor. */
export function useHistory<Data>(props: TrackingTabProps, load: () => Promise<Data>) {
  const loaded = useLoaded(load)
  watch(() => props.detailData, loaded.refresh)
  return loaded
}

/** What the vehicle may carry, in kg, if the platform knows and tells. */
export async function loadRatedLoad({ vehicleInfoDTO }: WaybillDetail) {
  const { carCode, trailerCarCode } = vehicleInfoDTO ?? {}
  if (!carCode && !trailerCarCode) return undefined
  const answer = await fetchCarLoadWeight({ carCode, trailerCarCode }).catch(error =>
    console.error('获取车辆核定载重失败', error),
  )
  return answer?.model?.verifyLoadWeight
}

/** The nodes, and all that it takes to tell of them. */
export async function loadTracking({ waybillId, detailData }: TrackingTabProps) {
  const { driverInfoDTO, vehicleInfoDTO, pricingMethod, cancelReason } = detailData
  const [nodes, quantityRule, ratedLoad] = await Promise.all([
    loadWaybillTrackingNodes(waybillId, detailData),
    loadQuantityRule(pricingMethod),
    loadRatedLoad(detailData),
    loadWaybillDicts(),
  ])
  return {
    nodes,
    driverName: viewableFieldText(detailData, 'driverName', driverInfoDTO?.driverName),
    plateNo: viewableFieldText(detailData, 'plateNo', vehicleInfoDTO?.plateNo),
    isHidden: (field: ViewField) => !mayView(detailData, field),
    cancelReason,
    pricingMethod,
    quantityRule,
    ratedLoad,
  }
}
