// The stops of a waybill, from whichever of its three forms the platform tells them in.
import type { WaybillDetail } from '@/api/waybills/waybill-detail-types'
import { queryWaybillLoadNodeList, type WaybillLoadNode } from '@/api/waybills/waybill-nodes'
import { regionText, SIDE_WORDS, type Address, type Side } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { tourLabels, type ShownStop } from '@/features/places/route/stops'
import { rowsOf } from '@/service/paging'
import { pick } from '@/utils/records'
import { AddressNodeType } from '../model/codes'
import { isMultiLoadWaybill } from '../model/kinds'

/** All loading comes before all unloading. */
export type RouteNode = Address & { side: Side }

/**
 * Sorts a copy, so the caller's rows keep their order. A missing number counts as 0, and equal
 * numbers stay in the order in which they came.
 */
export const inSequence = <Row extends { createSeqNo?: number }>(rows?: Row[] | null) =>
  [...(rows ?? [])].sort((one, other) => Number(one.createSeqNo ?? 0) - Number(other.createSeqNo ?? 0))

const routeOf = (loads: Address[], unloads: Address[]): RouteNode[] => [
  ...loads.map(address => ({ ...address, side: 'load' as const })),
  ...unloads.map(address => ({ ...address, side: 'unload' as const })),
]

/** In the order in which they are visited. */
export function loadNodesAt(nodes: WaybillLoadNode[], side: Side) {
  const { FIRST_LOAD, FURTHER_LOAD, EARLIER_UNLOAD, LAST_UNLOAD } = AddressNodeType
  const types = side === 'load' ? [FIRST_LOAD, FURTHER_LOAD] : [EARLIER_UNLOAD, LAST_UNLOAD]
  // Types are taken one after the other and `createSeqNo` counts only within a type, so a first
  // loading precedes a further one whatever their numbers. Nodes of other types are dropped.
  return types.flatMap(type => inSequence(nodes.filter(node => Number(node.addrType) === type)))
}

export function loadNodesToRouteNodes(nodes: WaybillLoadNode[]) {
  const at = (side: Side) => loadNodesAt(nodes, side).map(node => readAddress('waybillStop', node))
  return routeOf(at('load'), at('unload'))
}

export function waybillDetailToRouteNodes(detail: Partial<WaybillDetail>) {
  const listed = routeOf(
    inSequence(detail.tmsWaybillDepList).map(entry => readAddress('departure', entry)),
    inSequence(detail.tmsWaybillDestList).map(entry => readAddress('destination', entry)),
  )
  // A single listed stop makes no way and is given up for the flat record or, without that, the
  // two address objects. Either fallback gives exactly two stops, so the result is never empty,
  // which `withRegions` relies on.
  if (listed.length >= 2) return listed
  const flat = detail.tmsWaybillDestination
  return flat
    ? routeOf([readAddress('departure', flat)], [readAddress('destination', flat)])
    : routeOf(
        [readAddress('waybillEnd', detail.departureAddress)],
        [readAddress('waybillEnd', detail.destinationAddress)],
      )
}

/** A stop that comes without its region has it from the detail, which tells all stops or only the two ends. */
export function withRegions(nodes: RouteNode[], detail: Partial<WaybillDetail>) {
  const told = waybillDetailToRouteNodes(detail)
  // With equal counts, nodes are paired by place. Otherwise only the ends are: of four nodes
  // against two told, the first and fourth get a counterpart, while the two between are paired
  // with themselves and so stay as they are.
  const known = told.length === nodes.length ? told : [told[0], ...nodes.slice(1, -1), told.at(-1)!]
  // Only the three region names are taken over; side, name and contact remain the node's own.
  return nodes.map((node, index) =>
    regionText(node) ? node : { ...node, ...pick(known[index], 'provinceName', 'cityName', 'areaName') },
  )
}

/** Where the list of stops doesn't come, those that the detail itself names. */
export async function loadRouteNodes(detail: WaybillDetail) {
  // A failed request is caught and ends like an empty list, in the detail's own stops.
  const answer = isMultiLoadWaybill(detail)
    ? await queryWaybillLoadNodeList({ waybillId: detail.waybillId }).catch(() => undefined)
    : undefined
  const nodes = loadNodesToRouteNodes(rowsOf(answer?.model))
  return nodes.length ? withRegions(nodes, detail) : waybillDetailToRouteNodes(detail)
}

export function shownStops(nodes: RouteNode[], isMultiLoad: boolean): ShownStop[] {
  // A plain trip of two stops gets no labels, so each `label` is undefined there.
  const labels = isMultiLoad || nodes.length > 2 ? tourLabels(nodes) : []
  return nodes.map((node, index) => ({
    side: node.side,
    label: labels[index],
    title: regionText(node, ' ') || node.shortName || '-',
    lines: [node.detail || '-', `${SIDE_WORDS[node.side]}联系人：${node.contact || '-'} ${node.phone}`],
  }))
}
