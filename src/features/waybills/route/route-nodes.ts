// The stops of a waybill, from whichever of its three forms the platform tells them in.
import type { WaybillDetail } from '@/api/waybills/waybill-detail-types'
import { queryWaybillLoadNodeList, type WaybillLoadNode } from '@/api/waybills/waybill-nodes'
import { SIDE_LETTERS, type Address, type Side } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { rowsOf } from '@/service/paging'
import { isMultiLoadWaybill } from '../model/kinds'

/** All loading comes before all unloading. */
export type RouteNode = Address & { side: Side }

const inSequence = <Row extends { createSeqNo?: number }>(rows?: Row[] | null) =>
  [...(rows ?? [])].sort((one, other) => Number(one.createSeqNo ?? 0) - Number(other.createSeqNo ?? 0))

const routeOf = (loads: Address[], unloads: Address[]): RouteNode[] => [
  ...loads.map(address => ({ ...address, side: 'load' as const })),
  ...unloads.map(address => ({ ...address, side: 'unload' as const })),
]

export function loadNodesToRouteNodes(nodes: WaybillLoadNode[]) {
  const ofTypes = (...types: number[]) =>
    types
      .flatMap(type => inSequence(nodes.filter(node => Number(node.addrType) === type)))
      .map(node => readAddress('waybillStop', node))
  return routeOf(ofTypes(10, 30), ofTypes(40, 20))
}

export function waybillDetailToRouteNodes(detail: Partial<WaybillDetail>) {
  const listed = routeOf(
    inSequence(detail.tmsWaybillDepList).map(entry => readAddress('departure', entry)),
    inSequence(detail.tmsWaybillDestList).map(entry => readAddress('destination', entry)),
  )
  if (listed.length >= 2) return listed
  const flat = detail.tmsWaybillDestination
  return flat
    ? routeOf([readAddress('departure', flat)], [readAddress('destination', flat)])
    : routeOf(
        [readAddress('waybillEnd', detail.departureAddress)],
        [readAddress('waybillEnd', detail.destinationAddress)],
      )
}

/** Where the list of stops doesn't come, those that the detail itself names. */
export async function loadRouteNodes(detail: WaybillDetail) {
  const answer = isMultiLoadWaybill(detail)
    ? await queryWaybillLoadNodeList({ waybillId: detail.waybillId }).catch(() => undefined)
    : undefined
  const nodes = loadNodesToRouteNodes(rowsOf(answer?.model))
  return nodes.length ? nodes : waybillDetailToRouteNodes(detail)
}

/** 装, 装2, 卸1, 卸2 on a tour; 装 and 卸 on a plain way. */
export function markerLabels(nodes: RouteNode[], isMultiStop: boolean) {
  const counts = { load: 0, unload: 0 }
  return nodes.map(({ side }) => {
    const count = ++counts[side]
    return SIDE_LETTERS[side] + (isMultiStop && (side === 'unload' || count > 1) ? count : '')
  })
}
