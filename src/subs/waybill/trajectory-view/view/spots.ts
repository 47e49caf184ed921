// What stands out on the map. Each spot has its marker there, and its entry in the panel below.
import { shownRows, type Info } from '@/components/card/info'
import type { MapMarker } from '@/components/map/types'
import type { DriverCheckpoint } from '@/features/tracks/reading/check-ins'
import { distanceBetween, formatDistanceKm } from '@/features/tracks/reading/distances'
import type { TrackPoint } from '@/features/tracks/reading/points'
import type { RouteEnd, WaypointNode } from '@/features/tracks/reading/route'
import { isDelivered, type TrackSource } from '@/features/tracks/window/policy'
import type { Coordinate } from '@/kit/map'
import * as P from '@/static/remote-pictures'
import { joined, textOr } from '@/utils/text'
import type { TrackedWaybill } from '../queries/tracked-waybill'
import type { Found } from '../useFindings'
import { SOURCES } from './sources'

/**
 * All that the functions below read. They keep no state, so spots and rows are worked out anew
 * from each scene.
 */
export interface Scene {
  waybill: TrackedWaybill
  source: TrackSource
  found: Found
  addressOf: (point: TrackPoint) => string
}

export interface Spot {
  id: number
  title: string
  rows: Info[]
  /** Missing where the place isn't known. */
  marker?: MapMarker
}

const POSITION_ID = 0
/**
 * Ids from here up belong to waypoints; the fixed spots use 0 to 6. listedSpots and spotCopyText
 * tell the two apart by this bound alone, so a new fixed id must stay below it.
 */
const WAYPOINT_MARKER_BASE_ID = 10_001

/**
 * `driven` has no picture of its own, because that depends on the source; `planned` has one that
 * doesn't.
 */
const ENDS = {
  start: {
    planned: { id: 1, title: '出发地', url: P.TRACK_WAYBILL_DEPARTURE_PNG },
    driven: { id: 3, title: '轨迹起点' },
    checked: { id: 5, title: '司机装货区打卡点', label: '司机打卡点距出发地偏差' },
  },
  end: {
    planned: { id: 2, title: '目的地', url: P.TRACK_WAYBILL_DESTINATION_PNG },
    driven: { id: 4, title: '轨迹止点' },
    checked: { id: 6, title: '司机卸货区打卡点', label: '司机卸货打卡点距目的地偏差' },
  },
}
type End = keyof typeof ENDS

/**
 * Leaves out id and coordinates, so that by type the face spread last in `spot` can't replace
 * them.
 */
type Face = Omit<MapMarker, 'id' | keyof Coordinate>

const spot = (
  { id, title }: Pick<Spot, 'id' | 'title'>,
  place: Coordinate | undefined,
  face: Face,
  rows: Info[],
): Spot => ({
  id,
  title,
  rows,
  marker: place && { id, name: title, latitude: place.latitude, longitude: place.longitude, ...face },
})

const row = (label: string, value: unknown): Info => ({ label: `${label}：`, value: textOr(value) })
const coordinateRows = (place?: Coordinate) => [row('纬度', place?.latitude), row('经度', place?.longitude)]
const placeRows = ({ address, place }: RouteEnd) => [row('详细地址', address), ...coordinateRows(place)]
const flag = (url: string) => ({ url, width: 50, height: 30 })

/**
 * Decides three things together: whether stops replace the planned ends, which places distances
 * are measured to, and what the list holds. They must agree, so ask here rather than test the
 * nodes again.
 */
const isNodeShown = ({ waybill, source }: Scene) => source === 'vehicle' && waybill.nodes.length > 0

/** Of several stops, the first start and the last end. */
function routeEnd(scene: Scene, end: End): RouteEnd {
  const { nodes, departure, destination } = scene.waybill
  // Empty unless stops are shown, so that the waybill's own departure or destination is used under
  // the other sources.
  const own = isNodeShown(scene) ? nodes.filter(node => node.kind === end) : []
  return end === 'start' ? (own[0] ?? departure) : (own.at(-1) ?? destination)
}

/** It hangs below its place, where the flag of the track leaves room. */
function plannedSpot(scene: Scene, end: End) {
  const named = ENDS[end].planned
  const planned = routeEnd(scene, end)
  const icon = { url: named.url, width: 47, height: 28, anchor: [0.5, 0] as [number, number] }
  // An address without coordinates still gives an entry in the panel, only without a marker. With
  // neither there is no spot.
  return planned.place || planned.address ? [spot(named, planned.place, { icon }, placeRows(planned))] : []
}

function drivenSpot(scene: Scene, end: End) {
  // The points are taken as running from start to end. With a single point, both ends stand on it.
  const point = scene.found.points.at(end === 'start' ? 0 : -1)
  // An empty array and a single spot are both fine as results, since trackSpots calls this through
  // flatMap.
  if (!point || scene.source === 'driver') return []
  // Used only for the end: before delivery the gap to the unloading place is a distance still to
  // go, after it a deviation.
  const toEnd = isDelivered(scene.waybill.context) ? '距卸货地偏移' : '距卸货地距离'
  const metres = distanceBetween(point, routeEnd(scene, end).place)
  return spot(ENDS[end].driven, point, { icon: flag(SOURCES[scene.source][end]) }, [
    row('时间', point.utc),
    row('时速', point.spd && `${point.spd} Km/h`),
    ...placeRows({ address: scene.addressOf(point), place: point }),
    row(end === 'start' ? '距装货地偏移' : toEnd, formatDistanceKm(metres)),
  ])
}

/**
 * Shows the driver's flags whatever the source, and the distance that came with the check-in,
 * where drivenSpot measures its own. Its zIndex keeps it under the stops at 13 and the current
 * position at 20.
 */
const checkedSpot = (checkIn: DriverCheckpoint) =>
  spot(ENDS[checkIn.end].checked, checkIn.place, { icon: flag(SOURCES.driver[checkIn.end]), zIndex: 11 }, [
    row('时间', checkIn.time),
    ...placeRows(checkIn),
    row(ENDS[checkIn.end].checked.label, checkIn.distance),
  ])

function nodeSpot(node: WaypointNode, index: number) {
  const color = node.kind === 'start' || node.kind === 'load' ? 'var(--link)' : 'var(--danger)'
  // The id follows the node's place in waybill.nodes, so the first is 10001 and the third 10003.
  const named = { id: WAYPOINT_MARKER_BASE_ID + index, title: node.title }
  return spot(named, node.place, { number: node.badge, color, zIndex: 13 }, placeRows(node))
}

/** Without a track, the waybill's own ends still show. */
export function trackSpots(scene: Scene): Spot[] {
  const ends = ['start', 'end'] as const
  // Vehicle source, three stops, a track and no check-ins: ids 10001 to 10003, then 3 and 4, of
  // which listedSpots keeps the first three. Without stops, and with both ends known: 1, 2, 3, 4.
  return [
    ...(isNodeShown(scene)
      ? scene.waybill.nodes.map(nodeSpot)
      : ends.flatMap(end => plannedSpot(scene, end))),
    ...ends.flatMap(end => drivenSpot(scene, end)),
    ...scene.found.checkIns.map(checkedSpot),
  ]
}

/** Where there are stops, the list holds only them. */
export const listedSpots = (scene: Scene, spots: Spot[]) =>
  isNodeShown(scene) ? spots.filter(({ id }) => id >= WAYPOINT_MARKER_BASE_ID) : spots

/** The picture of a vehicle points east until it is turned; that of a driver is a pin. */
export function positionMarker(
  source: TrackSource,
  { latitude, longitude }: Coordinate,
  heading: number,
): MapMarker {
  const icon = { url: SOURCES[source].position, width: 28, height: 32 }
  // A heading of 90 gives a rotation of 0, and one of 0 gives -90. The anchor is the centre, so
  // that the picture turns on its place instead of swinging around it. A pin isn't turned and
  // keeps the default anchor.
  const face: Face =
    source === 'driver' ? { icon } : { icon: { ...icon, anchor: [0.5, 0.5] }, rotation: heading - 90 }
  return { id: POSITION_ID, name: '当前位置', latitude, longitude, zIndex: 20, ...face }
}

export const providerRows = ({ source, waybill }: Scene) =>
  shownRows([source === 'device' && row('设备服务商', waybill.device?.providerName)])

export function locationRows(scene: Scene, missingDistance = '-- KM') {
  // The first point serves as the current position. The cast admits that there may be none, which
  // the array's type wouldn't tell; the rows then fall back on their texts for missing values.
  const [point] = scene.found.points as (TrackPoint | undefined)[]
  const address = point && scene.addressOf(point)
  // Measured to the waybill's own destination, even where drivenSpot would take the last end stop.
  const metres = distanceBetween(point, scene.waybill.destination.place)
  return [
    ...providerRows(scene),
    row('最新位置', address),
    ...coordinateRows(point),
    row('定位时间', point?.utc),
    row('当前速度', `${textOr(point?.spd)} Km/h`),
    row('距卸货地距离', formatDistanceKm(metres, missingDistance)),
    row('详细地址', address),
  ]
}

/**
 * An empty plate number counts as missing too, hence `||`; the first point found may know it.
 */
export const plateOf = ({ waybill, found }: Scene) =>
  waybill.plateNumber || (found.points[0]?.plateNumber ?? '')

export const driverIdentity = ({ waybill }: Scene) =>
  joined('-', waybill.driverName, waybill.driverMobile) || '-'

const lineOf = ({ label, value }: Info) => label + value

/** For the clipboard: whom the rows are about, and a line for each. */
function copyText(scene: Scene, rows: Info[], title?: string) {
  // A driver's position is told by name and phone number, that of a vehicle or device by the
  // plate.
  const identity =
    scene.source === 'driver' ? row('司机信息', driverIdentity(scene)) : row('车牌号', plateOf(scene))
  return joined('\n', title, ...[identity, ...rows].map(lineOf))
}

export const locationCopyText = (scene: Scene) => copyText(scene, locationRows(scene, '-'))

export function spotCopyText(scene: Scene, { id, title, rows }: Spot) {
  if (id < WAYPOINT_MARKER_BASE_ID) return copyText(scene, rows, title)
  // Relies on the order of placeRows: address, latitude, longitude. A stop is copied as title,
  // address and one line with both coordinates, without the driver or plate that copyText puts
  // first.
  const [address, latitude, longitude] = rows.map(lineOf)
  return joined('\n', title, address, `${latitude} / ${longitude}`)
}
