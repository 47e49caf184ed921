// Where a waybill is meant to go: its two ends, the stops between them, and the fences around the ends.
import type { AddressNode, WaybillFences } from '@/api/tracks/check-ins'
import type { WaybillEnds } from '@/api/waybills/waybill-addresses'
import type { Coordinate, MapCircle } from '@/kit/map'
import { toValidCoordinate } from '@/utils/coordinates'
import { kmToMetres, numberOf } from '@/utils/figures'
import { joined } from '@/utils/text'

export interface RouteEnd {
  address: string
  place?: Coordinate
}

/**
 * The short name is used only when all the address parts are empty. An end without a valid
 * position keeps its address and has no `place`.
 */
export function readEnd(ends: WaybillEnds | null | undefined, end: 'departure' | 'destination'): RouteEnd {
  const parts = (['ProvinceName', 'CityName', 'AreaName', 'StreetName', 'Detail'] as const).map(
    part => ends?.[`${end}${part}`],
  )
  return {
    address: joined('', ...parts) || (ends?.[`${end}ShortName`] ?? ''),
    place: toValidCoordinate(ends?.[`${end}Lat`], ends?.[`${end}Lng`]),
  }
}

export interface WaypointNode extends RouteEnd {
  kind: 'start' | 'end' | 'load' | 'unload'
  title: string
  /** Written on its pin. */
  badge: string
}

/**
 * `nth` counts from 1 among the stops of the same address type.
 */
type Naming = (nth: number) => Pick<WaypointNode, 'kind' | 'title' | 'badge'>

/** By the type of the address. */
const NAMINGS: Partial<Record<number, Naming>> = {
  10: () => ({ kind: 'start', title: '出发地', badge: '起' }),
  20: () => ({ kind: 'end', title: '目的地', badge: '止' }),
  30: nth => ({ kind: 'load', title: `装货途径${nth}`, badge: `装${nth}` }),
  40: nth => ({ kind: 'unload', title: `卸货途径${nth}`, badge: `卸${nth}` }),
}
/**
 * An address type without a naming is still shown, as a loading stop without a number.
 */
const anyOther: Naming = () => ({ kind: 'load', title: '途经点', badge: '途' })

/**
 * Follows the keys of `NAMINGS`, so a type added there is listed here too; they are read back as
 * numbers because object keys are strings.
 */
export const ADDRESS_TYPES = Object.keys(NAMINGS).map(Number)

export function buildWaypointNodes(nodes: AddressNode[]): WaypointNode[] {
  // Stops without a number go last, in the order they came, since the sort is stable.
  const rank = (node: AddressNode) => numberOf(node.createSeqNo) ?? Number.MAX_SAFE_INTEGER
  // Sorts a copy, leaving the caller's list as it was.
  const sorted = [...nodes].sort((one, other) => rank(one) - rank(other))
  return sorted.map(node => {
    // Counted after sorting, so the numbers follow the route: loading stops numbered 2 and 5
    // become 装1 and 装2, whatever lies between them.
    const nth = sorted.filter(({ addrType }) => addrType === node.addrType).indexOf(node) + 1
    const { provName, cityName, distName, subdName, detlAddr, abbrName = '' } = node
    return {
      ...(NAMINGS[node.addrType] ?? anyOther)(nth),
      address: joined('', provName, cityName, distName, subdName, detlAddr) || abbrName,
      place: toValidCoordinate(node.lat, node.lng),
    }
  })
}

export const buildFenceCircles = (fences: WaybillFences | null | undefined) =>
  (['load', 'unload'] as const).flatMap((side): MapCircle[] => {
    const center = toValidCoordinate(fences?.[`${side}AddressLatitude`], fences?.[`${side}AddressLongitude`])
    const radius = kmToMetres(fences?.[`${side}FenceRadius`]) ?? 0
    // Only the number 1 switches a fence on, not '1' or true. A missing radius has become 0 and
    // draws no circle.
    const isOn = fences?.[`${side}FenceOpenFlag`] === 1 && radius > 0
    // A side without a valid centre or an active fence adds nothing, so the result holds from none
    // to two circles.
    return center && isOn ? [{ ...center, radius, color: 'var(--route)', isOutline: true }] : []
  })
