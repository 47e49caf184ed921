/*
 * Reads raw locations into one shape of position and tells how long ago a time was. A coordinate
 * is tried in swapped order first and then as named, so either order of the raw pair can give a
 * valid one; with neither valid, the position has none.
 */
import type { CapacityLocation } from '@/api/tracks/pool'
import type { Coordinate } from '@/kit/map'
import { toValidCoordinate } from '@/utils/coordinates'
import { DAY, formatDate } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'

/** What is known of where something was. */
export interface Position {
  /**
   * Absent when no valid one could be read; the address may still be known.
   */
  coordinate?: Coordinate
  address: string
  /** In ms. */
  time?: number
  heading?: number
  speed?: number
}

/** Some devices report the latitude first. */
export const parseMapCoord = (longitude: unknown, latitude: unknown) =>
  toValidCoordinate(latitude, longitude) ?? toValidCoordinate(longitude, latitude)

export function readPosition(location: CapacityLocation): Position {
  // `||` lets a `utc` of 0 fall back to `gpsTime`. What is still 0 or negative afterwards is left
  // out as unknown.
  const time = numberOf(location.utc) || numberOf(location.gpsTime)
  return {
    coordinate: parseMapCoord(location.lon ?? location.longitude, location.lat ?? location.latitude),
    address: asText(location.adr) || asText(location.address),
    time: time && time > 0 ? time : undefined,
    heading: numberOf(location.drc),
    speed: numberOf(location.spd),
  }
}

export function formatRelativeTime(time: number | undefined, now = Date.now()) {
  // A time of 0 is treated like a missing one and gives no text.
  if (!time) return ''
  // At least 1, so a time just now or slightly ahead doesn't read as 0 or negative minutes.
  const minutes = Math.max(1, Math.floor((now - time) / 60_000))
  if (minutes < 60) return `${minutes}分钟前`
  // 1439 minutes are 23 hours; from 1440 on the date is shown.
  return minutes < 24 * 60 ? `${Math.floor(minutes / 60)}小时前` : formatDate(time, DAY)
}
