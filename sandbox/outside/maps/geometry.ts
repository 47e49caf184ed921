/**
 * Does the arithmetic on points in degrees, longitude first. Text becomes a point, two points
 * become a length or a compass word, and a ring is cut along a straight edge. The functions share
 * no state, so they can be called in any order.
 */
export type Point = [lng: number, lat: number]

/** Reads "120.30,31.57". */
export function pointOf(text = ''): Point | undefined {
  const [, lng, lat] = text.match(/^(-?\d+(?:\.\d+)?),(-?\d+(?:\.\d+)?)$/) ?? []
  return lng && lat ? [Number(lng), Number(lat)] : undefined
}

const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Metres along the great circle. */
export function distance([lng, lat]: Point, [toLng, toLat]: Point) {
  const half = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2
  const chord = half(toLat - lat) + Math.cos(radians(lat)) * Math.cos(radians(toLat)) * half(toLng - lng)
  return 2 * 6_371_000 * Math.asin(Math.sqrt(chord))
}

const directions = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

export function direction([lng, lat]: Point, [toLng, toLat]: Point) {
  // Due west is a turn of -0.25, so the next line takes -2 + 8 = 6, 西; due south gives 12, which
  // wraps to 4, 南.
  const turn = Math.atan2((toLng - lng) * Math.cos(radians(lat)), toLat - lat) / (2 * Math.PI)
  return directions[Math.round(turn * 8 + 8) % 8]
}

export const inWords = (metres: number) =>
  metres < 1000 ? `${Math.round(metres)}米` : `${(metres / 1000).toFixed(1)}公里`

/** From 0 to 1, always the same for the same two numbers. */
export const chance = (x: number, y: number) => Math.abs(Math.sin(x * 12.9898 + y * 78.233) * 43_758.5453) % 1

/** What is left of a ring on one side of a meridian or a parallel. */
export function cutRing(ring: Point[], axis: 0 | 1, edge: number, side: 1 | -1) {
  const isInside = (point: Point) => (point[axis] - edge) * side >= 0
  const kept: Point[] = []
  for (const [index, to] of ring.entries()) {
    // For index 0 this is the last point, so the edge that closes the ring is cut too.
    const from = ring.at(index - 1)!
    if (isInside(from) !== isInside(to)) {
      // The two ends lie on different sides of the edge, so the divisor is not zero.
      const part = (edge - from[axis]) / (to[axis] - from[axis])
      kept.push([from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part])
    }
    if (isInside(to)) kept.push(to)
  }
  return kept
}
