import type { Coordinate } from '@/kit/map'
import { asText } from './text'

/** In Beijing: where a map stands that knows no better. */
export const DEFAULT_CENTER: Coordinate = { latitude: 39.916527, longitude: 116.397128 }

/** Nothing for what is blank, no number or off the globe, and for 0/0, which servers send for "unknown". */
export function toValidCoordinate(latitude: unknown, longitude: unknown): Coordinate | undefined {
  const [lat, lng] = [latitude, longitude].map(value => Number(asText(value) || Number.NaN))
  const isValid = Math.abs(lat) <= 90 && Math.abs(lng) <= 180 && (lat !== 0 || lng !== 0)
  return isValid ? { latitude: lat, longitude: lng } : undefined
}

/** Reads "116.40,39.90", the longitude first. */
export function parseLocation(text: unknown): Coordinate | undefined {
  const parts = typeof text === 'string' ? text.split(',') : []
  return parts.length === 2 ? toValidCoordinate(parts[1], parts[0]) : undefined
}

export const formatLocation = ({ longitude, latitude }: Coordinate) => `${longitude},${latitude}`

/** Reads locations parted by ";" and skips the unreadable ones. */
export const parseRoutePolyline = (text: unknown): Coordinate[] =>
  asText(text)
    .split(';')
    .flatMap(pair => parseLocation(pair) ?? [])

/** To five decimals, about a metre. */
export const roundCoordinate = ({ latitude, longitude }: Coordinate): Coordinate => ({
  latitude: Number(latitude.toFixed(5)),
  longitude: Number(longitude.toFixed(5)),
})

export const isSamePoint = (one: Coordinate, other: Coordinate) =>
  formatLocation(roundCoordinate(one)) === formatLocation(roundCoordinate(other))
