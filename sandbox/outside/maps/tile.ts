// One square of the map, and how lines of the globe come to lie on it.
import { cutRing, type Point } from './geometry'

export const SIZE = 256
/** In px: what lies this near is drawn too, since its stroke may reach in. */
const RIM = 80

export type Pixel = [x: number, y: number]

/** Where a point lies on the whole map of one zoom. */
export function project([lng, lat]: Point, zoom: number): Pixel {
  const north = Math.asinh(Math.tan((lat * Math.PI) / 180)) / Math.PI
  return [((lng + 180) / 360) * SIZE * 2 ** zoom, ((1 - north) / 2) * SIZE * 2 ** zoom]
}

function unproject([x, y]: Pixel, zoom: number): Point {
  const [east, south] = [x, y].map(part => part / SIZE / 2 ** zoom)
  return [east * 360 - 180, (Math.atan(Math.sinh((1 - 2 * south) * Math.PI)) * 180) / Math.PI]
}

export function tileAt(zoom: number, column: number, row: number) {
  const left = column * SIZE
  const top = row * SIZE
  const [west, north] = unproject([left - RIM, top - RIM], zoom)
  const [east, south] = unproject([left + SIZE + RIM, top + SIZE + RIM], zoom)

  function pixelOf(point: Point): Pixel {
    const [x, y] = project(point, zoom)
    return [Math.round((x - left) * 10) / 10, Math.round((y - top) * 10) / 10]
  }
  const touches = (from: Point, to = from, margin = 0) =>
    Math.max(from[0], to[0]) >= west - margin &&
    Math.min(from[0], to[0]) <= east + margin &&
    Math.max(from[1], to[1]) >= south - margin &&
    Math.min(from[1], to[1]) <= north + margin

  function linePath(line: Point[]) {
    let [path, isDrawing] = ['', false]
    for (let index = 1; index < line.length; index++) {
      const isSeen = touches(line[index - 1], line[index])
      if (isSeen) path += `${isDrawing ? '' : `M${pixelOf(line[index - 1])}`}L${pixelOf(line[index])}`
      isDrawing = isSeen
    }
    return path
  }

  function ringPath(ring: Point[]) {
    const cut = cutRing(cutRing(cutRing(cutRing(ring, 0, west, 1), 0, east, -1), 1, south, 1), 1, north, -1)
    return cut.length ? `M${cut.map(pixelOf).join('L')}Z` : ''
  }

  return {
    zoom,
    bounds: { west, east, south, north },
    /** About right for the middle of the country. */
    pixelsPerKm: 2 ** zoom / 134,
    pixelOf,
    /** Whether the box between two points reaches the tile, with a margin in degrees. */
    touches,
    lines: (lines: Point[][]) => lines.map(linePath).join(''),
    areas: (rings: Point[][]) => rings.map(ringPath).join(''),
  }
}

export type Tile = ReturnType<typeof tileAt>
