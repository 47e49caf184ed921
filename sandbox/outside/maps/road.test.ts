// @vitest-environment node
import { expect, test } from 'vitest'
import { distance, type Point } from './geometry'
import { roads } from './network'
import { places } from './places'
import { roadPoints } from './road'

test('every place is reached over roads that the map shows', () => {
  // Holds each leg in the direction its road was listed; isDrawn tries both, since a way may
  // follow a road backwards.
  const drawn = new Set(
    roads.flatMap(({ points }) => points.slice(1).map((to, leg) => `${points[leg]};${to}`)),
  )
  const isDrawn = (from: Point, to: Point) => drawn.has(`${from};${to}`) || drawn.has(`${to};${from}`)
  const start = places.find(({ name }) => name === '太仓港')!.point
  const astray = places.filter(({ point }) => {
    const way = roadPoints(start, point)
    // The start itself is left out: its way is one leg of no length, which no road has.
    return distance(start, point) > 0 && !way.slice(1).every((to, leg) => isDrawn(way[leg], to))
  })
  expect(astray.map(({ name }) => name)).toEqual([])
})
