// Where a waybill's lorry was at each moment. Nothing of it is stored: it follows from the stops and their times.
import { distance, type Point } from '../../outside/maps/geometry'
import { roadBetween } from '../../outside/maps/road'
import { SECONDS_TO_DRIVE } from '../../trade/other-side/play'
import type { Waybill, WaybillStop } from '../../trade/records'
import { stepTo } from '../../trade/waybills/waybills'

export interface Fix {
  point: Point
  /** In km/h. */
  speed: number
  /** In degrees from north. */
  heading: number
  at: Date
}

const MINUTE = 60_000
/** In km/h: over a whole drive with its rest, and the most that a lorry shows. */
const USUAL_SPEED = 60
const TOP_SPEED = 96
const FIXES_OF_A_DRIVE = 240
const BETWEEN_PARKED_FIXES = 30 * MINUTE
/** A drive of more metres has a rest in its middle. */
const WITH_A_REST = 90_000

/** When somebody last looked for a lorry that was there when the sandbox began. */
export const earlierLookup = (seededAt: Date) => new Date(+seededAt - 50 * MINUTE)

export const pointOfStop = ({ longitude, latitude }: WaybillStop): Point => [
  Number(longitude),
  Number(latitude),
]

/** The share of its cruising speed at this part of a drive's time: slow through the towns at both ends. */
function paceAt(part: number, hasRest: boolean) {
  const nearest = Math.min(part, 1 - part, hasRest ? Math.abs(part - 0.55) - 0.04 : 1)
  return (
    Math.max(0, Math.min(1, nearest * 30)) * (1 + 0.06 * Math.sin(part * 47) + 0.03 * Math.sin(part * 131))
  )
}

const headingOf = ([lng, lat]: Point, [toLng, toLat]: Point) =>
  (Math.round((Math.atan2((toLng - lng) * Math.cos((lat * Math.PI) / 180), toLat - lat) * 180) / Math.PI) +
    360) %
  360

const between = (from: Point, to: Point, part: number): Point => [
  from[0] + (to[0] - from[0]) * part,
  from[1] + (to[1] - from[1]) * part,
]

function runningSums(amounts: number[]) {
  let sum = 0
  return amounts.map(amount => (sum += amount))
}

function roadOf(from: WaybillStop, to: WaybillStop) {
  const { polyline } = roadBetween(pointOfStop(from), pointOfStop(to))
  const points = polyline.split(';').map(text => text.split(',').map(Number) as Point)
  const marks = runningSums(points.map((point, index) => distance(points[index - 1] ?? point, point)))

  function placeAt(metres: number) {
    const next = Math.max(
      1,
      marks.findIndex(mark => mark >= Math.min(metres, marks.at(-1)!)),
    )
    const [before, after = before] = [points[next - 1], points[next]]
    const part = (metres - marks[next - 1]) / (marks[next] - marks[next - 1]) || 0
    return { point: between(before, after, Math.min(1, part)), heading: headingOf(before, after) }
  }
  return { metres: marks.at(-1)!, placeAt }
}

/** When a lorry that is loaded at `ready` sets out for the next stop, and how long it takes. */
function scheduleOf(waybill: Waybill, ready: number, arrival: Date | undefined, usual: number) {
  if (arrival) return { start: ready, duration: Math.min(usual, +arrival - ready) }
  // Waybills made in the running sandbox take only seconds.
  if (!waybill.seededAt) return { start: ready, duration: SECONDS_TO_DRIVE * 1000 }
  // A seeded lorry has most of its way behind it when the sandbox starts, however long ago it was loaded.
  const underWay = +waybill.seededAt - usual * 0.7
  return { start: waybill.cancellation ? ready : Math.max(ready, underWay), duration: usual }
}

/** From one stop to the next, with the wait before and after it. */
function driveOf(waybill: Waybill, from: WaybillStop, to: WaybillStop): Fix[] {
  const road = roadOf(from, to)
  const usual = (road.metres / 1000 / USUAL_SPEED) * 60 * MINUTE
  const { start, duration } = scheduleOf(waybill, +from.weighing!.at, to.weighing?.at, usual)
  const parts = Array.from({ length: FIXES_OF_A_DRIVE + 1 }, (_, index) => index / FIXES_OF_A_DRIVE)
  const paces = parts.map(part => paceAt(part, road.metres > WITH_A_REST))
  const covered = runningSums(paces)
  const metresOfAPace = road.metres / covered.at(-1)!
  // A drive that is played in seconds still shows real speeds.
  const seconds = (duration < usual / 2 ? usual : duration) / 1000 / FIXES_OF_A_DRIVE
  const fixes = parts.map((part, index) => ({
    ...road.placeAt(covered[index] * metresOfAPace),
    speed: Math.min(TOP_SPEED, Math.round(((paces[index] * metresOfAPace) / seconds) * 3.6) || 0),
    at: new Date(start + part * duration),
  }))
  // A driver who can't go on stays where they are.
  const driven = waybill.cancellation && !to.weighing ? fixes.slice(0, FIXES_OF_A_DRIVE * 0.4) : fixes
  return [...parked(fixes[0], +from.weighing!.at, start), ...driven]
}

const standing = (fix: Omit<Fix, 'at' | 'speed'>, at: number): Fix => ({ ...fix, speed: 0, at: new Date(at) })

const parked = (fix: Fix, from: number, until: number) =>
  Array.from({ length: Math.max(0, Math.ceil((until - from) / BETWEEN_PARKED_FIXES)) }, (_, index) =>
    standing(fix, from + index * BETWEEN_PARKED_FIXES),
  )

/** When its transport ended; undefined while it runs. */
export const endOf = (waybill: Waybill) =>
  waybill.stops.at(-1)!.weighing?.at ?? stepTo(waybill, 'cancelled')?.at

/** From the first loading until the transport ended, or until `now`. The oldest first. */
export function trackOf(waybill: Waybill, now = new Date()): Fix[] {
  const { stops } = waybill
  const until = Math.min(+now, +(endOf(waybill) ?? now))
  const fixes = stops
    .flatMap((stop, index) =>
      stop.weighing && stops[index + 1] ? driveOf(waybill, stop, stops[index + 1]) : [],
    )
    .filter(({ at }) => +at <= until)
  const last = fixes.at(-1)
  if (!last || until - +last.at < MINUTE * 2) return fixes
  return [...fixes, ...parked(last, +last.at + BETWEEN_PARKED_FIXES, until), standing(last, until)]
}

/** Until it is loaded, it waits near the first stop. Undefined before the driver has accepted. */
export function positionOf(waybill: Waybill, now = new Date()): Fix | undefined {
  if (!stepTo(waybill, 'accepted')) return undefined
  const [lng, lat] = pointOfStop(waybill.stops[0])
  return trackOf(waybill, now).at(-1) ?? standing({ point: [lng - 0.012, lat - 0.007], heading: 60 }, +now)
}

/** So many fixes, evenly spread over a track. */
export const resampled = (fixes: Fix[], count: number) =>
  Array.from({ length: fixes.length && count }, (_, index): Fix => {
    const place = (index * (fixes.length - 1)) / Math.max(1, count - 1)
    const before = fixes[Math.floor(place)]
    const after = fixes[Math.ceil(place)]
    const part = place % 1
    const at = new Date(+before.at + (+after.at - +before.at) * part)
    return { ...before, point: between(before.point, after.point, part), at }
  })
