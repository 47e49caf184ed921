/*
 * Measures the distance between two places on a sphere and writes it in kilometres. An unknown
 * place gives undefined, which the formatter shows as missing and not as 0.
 */
import type { Coordinate } from '@/kit/map'
import { formatFigure, metresToKm } from '@/utils/figures'

const EARTH_RADIUS = 6_378_137

const radians = (degrees: number) => (degrees * Math.PI) / 180
const haversine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2

/** In m, as the crow flies; undefined when either place isn't known. */
export function distanceBetween(one: Coordinate | undefined, other: Coordinate | undefined) {
  if (!one || !other) return undefined
  const shrinking = Math.cos(radians(one.latitude)) * Math.cos(radians(other.latitude))
  const chord =
    haversine(one.latitude - other.latitude) + shrinking * haversine(one.longitude - other.longitude)
  // One degree of latitude gives 6,378,137 × π / 180, about 111,319 m, or "111.319 KM".
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(chord))
}

export const formatDistanceKm = (metres: number | undefined, missing = '-') =>
  formatFigure(metresToKm(metres, { decimals: 3 }), { unit: ' KM', missing })
