import { direction, distance, inWords } from './geometry'
import type { Point } from './geometry'

const legs = 12
/** Roads are that much longer than the straight line. */
const detour = 1.3
const metresPerSecond = 20
/** What is free at both ends together; the rest is motorway. */
const freeMetres = 20_000
const tollPerMetre = 0.00045

/** A made-up road between two points, in the form of a slight S. */
export function roadBetween(from: Point, to: Point) {
  const [east, north] = [to[0] - from[0], to[1] - from[1]]
  const points = Array.from({ length: legs + 1 }, (_, leg): Point => {
    const part = leg / legs
    const aside = Math.sin(part * 2 * Math.PI) * 0.06
    return [from[0] + east * part - north * aside, from[1] + north * part + east * aside]
  })
  const texts = points.map(point => point.map(degrees => degrees.toFixed(6)).join())
  const legMetres = Math.round((distance(from, to) * detour) / legs)
  const metres = legMetres * legs
  const tollMetres = Math.max(0, metres - freeMetres)

  return {
    distance: `${metres}`,
    duration: (metres / metresPerSecond).toFixed(),
    tolls: (tollMetres * tollPerMetre).toFixed(),
    tollDistance: `${tollMetres}`,
    polyline: texts.join(';'),
    steps: points.slice(1).map((point, leg) => ({
      instruction: `向${direction(points[leg], point)}行驶${inWords(legMetres)}`,
      road: [],
      distance: `${legMetres}`,
      duration: (legMetres / metresPerSecond).toFixed(),
      polyline: `${texts[leg]};${texts[leg + 1]}`,
    })),
  }
}
