import type { DriverTrack, ReportedPoint, TrackLookup } from '@/api/tracks/locations'
import type { Coordinate } from '@/kit/map'
import { toValidCoordinate } from '@/utils/coordinates'
import { asText } from '@/utils/text'

/** One fix of a vehicle or a phone. */
export interface TrackPoint extends Coordinate {
  adr: string
  /** The heading, in degrees from north. */
  angle: number
  plateNumber: string
  /** In km/h. */
  spd: string
  /** Local time, in spite of its name. */
  utc: string
}

/** Undefined for a report without a valid position. */
function normalizeTrackPoint(raw: ReportedPoint, plateNumber: string): TrackPoint | undefined {
  const place = toValidCoordinate(raw.latitude ?? raw.lat, raw.longitude ?? raw.lng)
  return (
    place && {
      latitude: place.latitude,
      longitude: place.longitude,
      adr: asText(raw.address || raw.adr),
      angle: Number(raw.angle ?? raw.direction ?? raw.drc) || 0,
      plateNumber: asText(raw.licensePlateNumber || raw.plateNo || raw.plateNumber) || plateNumber,
      spd: asText(raw.speed ?? raw.spd ?? raw.velocity),
      utc: asText(raw.gpsDate || raw.reportTime || raw.utc || raw.gpsTime || raw.createTime || raw.time),
    }
  )
}

/** The points of any of the services; `plateNumber` is for those that name no vehicle. */
export const readPoints = (reported: ReportedPoint[], plateNumber: string) =>
  reported.flatMap(raw => normalizeTrackPoint(raw, plateNumber) ?? [])

export const extractDriverTrackList = (model: DriverTrack | undefined): ReportedPoint[] =>
  [model, ...(Array.isArray(model) ? [] : [model?.trackInfoList, model?.list, model?.points])].find(
    Array.isArray,
  ) ?? []

export function resolveRenderData(model: TrackLookup, isRealtime: boolean) {
  const { multiTrack, pointLocationList, queryStatus } = model.trackLocOrderQueryResultDTO ?? model
  return { reported: (isRealtime ? pointLocationList : multiTrack?.trackInfoList) ?? [], queryStatus }
}

/** Towards the next point, in degrees from north. Where the vehicle stands or the track ends, as it was reported. */
export function headingAt(points: TrackPoint[], index: number) {
  const [point, next = point] = [points[index], points[index + 1]]
  const east = next.longitude - point.longitude
  const north = next.latitude - point.latitude
  return east || north ? (Math.atan2(east, north) * 180) / Math.PI : point.angle
}

/** Two corners that hold all of them: a map fits those as it would fit ten thousand points. */
export function cornersOf(places: Coordinate[]): Coordinate[] {
  const corner = (pick: typeof Math.min) =>
    places.reduce((far, { latitude, longitude }) => ({
      latitude: pick(far.latitude, latitude),
      longitude: pick(far.longitude, longitude),
    }))
  return places.length ? [corner(Math.min), corner(Math.max)] : []
}
