// What the map must know of a waybill before it asks for any position.
import { queryLoadNodeAddrList, queryWaybillFence } from '@/api/tracks/check-ins'
import { getWaybillAddrByWaybillId } from '@/api/waybills/waybill-addresses'
import { queryShipperWaybillDetail, type WaybillDetail } from '@/api/waybills/waybills'
import {
  ADDRESS_TYPES,
  buildFenceCircles,
  buildWaypointNodes,
  readEnd,
  type RouteEnd,
  type WaypointNode,
} from '@/features/tracks/reading/route'
import { completeTrackContext } from '@/features/tracks/window/context'
import type { TrackContext } from '@/features/tracks/window/policy'
import { isMultiLoadWaybill } from '@/features/waybills/model/kinds'
import type { trajectoryPage } from '@/features/waybills/pages'
import type { MapCircle } from '@/kit/map'
import { asText } from '@/utils/text'
import { loadDeviceOffer, mayQueryDevices, type DeviceOffer } from './device'
import { optional } from './finding'

type Query = ReturnType<typeof trajectoryPage.useQuery>

export interface TrackedWaybill extends ReturnType<typeof identityOf> {
  /** While this is false, the context is empty and allows no query. */
  isLoaded: boolean
  context: TrackContext
  device?: DeviceOffer
  departure: RouteEnd
  destination: RouteEnd
  /** Of the track of a waybill with several stops. */
  nodes: WaypointNode[]
  /** Of a track. */
  fences: MapCircle[]
}

/** What the opener has said holds; the detail fills in the rest. */
function identityOf(query: Query, detail: Partial<WaybillDetail> = {}) {
  const transport = detail.transportInfoDTO ?? detail.vehicleInfoDTO
  const driver = (field: 'driverId' | 'driverName' | 'driverMobile') =>
    transport?.[field] || detail.tmsWaybillCapacity?.[field] || detail.driverInfoDTO?.[field]
  return {
    waybillId: asText(query.waybillId),
    /** Its latest position is wanted, not its track. */
    isRealtime: query.invokeType === '20',
    plateNumber: asText(query.plateNumber) || asText(transport?.plateNo),
    plateColor: asText(query.plateColor || transport?.plateColor),
    driverId: asText(query.driverId || driver('driverId')),
    driverName: asText(query.driverName) || asText(driver('driverName')),
    driverMobile: asText(query.driverMobile) || asText(transport?.rawDriverMobile || driver('driverMobile')),
    invoiceType: asText(query.invoiceType || detail.invoiceType),
  }
}

export const unloadedWaybill = (query: Query): TrackedWaybill => ({
  ...identityOf(query),
  isLoaded: false,
  context: {},
  departure: { address: '' },
  destination: { address: '' },
  nodes: [],
  fences: [],
})

/** Rejects when its status and times can't be had. The map does without all else that fails. */
export async function fetchWaybillContext(query: Query): Promise<TrackedWaybill> {
  const { waybillId, isRealtime } = identityOf(query)
  const mayQuery = mayQueryDevices()
  const ends = optional('获取运单地址失败:', getWaybillAddrByWaybillId({ waybillId }))
  const fences = isRealtime ? undefined : optional('获取运单围栏信息失败', queryWaybillFence({ waybillId }))

  const detail = (await queryShipperWaybillDetail({ waybillId })).model ?? {}
  const nodes =
    !isRealtime && isMultiLoadWaybill(detail)
      ? optional(
          '获取多装多卸装卸节点失败:',
          queryLoadNodeAddrList({ waybillId, addrTypeList: ADDRESS_TYPES }),
        )
      : undefined
  const waybill = { ...identityOf(query, detail), context: await completeTrackContext(waybillId, detail) }

  return {
    ...waybill,
    isLoaded: true,
    device: (await mayQuery) ? await loadDeviceOffer(waybill) : undefined,
    departure: readEnd(await ends, 'departure'),
    destination: readEnd(await ends, 'destination'),
    nodes: buildWaypointNodes((await nodes) ?? []),
    fences: buildFenceCircles(await fences),
  }
}
