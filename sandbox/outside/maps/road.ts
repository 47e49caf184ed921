/*
 * Finds driving routes over the drawn roads and words them as a map service would. On loading, the
 * legs of the roads become a two-way graph. A longer route runs through streets to the nearest
 * junction, over the shortest way in the graph, and through streets again; each route is kept
 * under its two ends. The graph's keys are the point arrays themselves, so roads join only where
 * they share the same array, not merely equal coordinates.
 */
import { direction, distance, inWords } from './geometry'
import type { Point } from './geometry'
import { nearest, roads, STREET_GRID } from './network'

const MOST_STEPS = 12
const metresPerSecond = 18
/** Metres without toll, at both ends together. */
const freeMetres = 20_000
const tollPerMetre = 0.00045
/** In metres: what lies nearer is reached through the streets. */
const AROUND_THE_CORNER = 5000

const neighbours = new Map<Point, { point: Point; metres: number }[]>()
function link(from: Point, point: Point) {
  neighbours.set(from, [...(neighbours.get(from) ?? []), { point, metres: distance(from, point) }])
}
for (const { points } of roads)
  for (const [index, point] of points.slice(1).entries()) {
    link(points[index], point)
    link(point, points[index])
  }
const junctions = [...neighbours.keys()]

/** Dijkstra's search. */
function shortestWay(start: Point, goal: Point) {
  const reached = new Map<Point, { metres: number; from?: Point }>([[start, { metres: 0 }]])
  const metresTo = (point: Point) => reached.get(point)?.metres ?? Infinity
  const open = new Set([start])
  while (open.size) {
    const here = [...open].reduce((best, point) => (metresTo(point) < metresTo(best) ? point : best))
    // The nearest open point is final, so the search can stop as soon as that is the goal.
    if (here === goal) break
    open.delete(here)
    for (const { point, metres } of neighbours.get(here)!) {
      if (metresTo(here) + metres >= metresTo(point)) continue
      reached.set(point, { metres: metresTo(here) + metres, from: here })
      open.add(point)
    }
  }
  const way = [goal]
  // Walks back from the goal; the start has no `from`, which ends the loop.
  for (let from = reached.get(goal)?.from; from; from = reached.get(from)?.from) way.unshift(from)
  return way
}

function throughStreets(from: Point, to: Point): Point[] {
  if (distance(from, to) < 600) return [from, to]
  // Rounds to the nearest street: 120.301 / 0.008 is 15037.6, so 15038 and 120.304.
  const onStreet = (degrees: number) => Math.round(degrees / STREET_GRID) * STREET_GRID
  const lng = onStreet(from[0])
  const lat = onStreet(to[1])
  return [from, [lng, from[1]], [lng, lat], [to[0], lat], to]
}

function findWay(from: Point, to: Point) {
  if (distance(from, to) < AROUND_THE_CORNER) return throughStreets(from, to)
  const entry = nearest(junctions, from)
  const exit = nearest(junctions, to)
  const way = [...throughStreets(from, entry), ...shortestWay(entry, exit), ...throughStreets(exit, to)]
  // The parts share their junctions, and an end may itself be a junction. Comparing as text drops
  // such repeats, which would otherwise be legs of no length.
  return way.filter((point, index) => String(point) !== String(way[index - 1]))
}

const knownWays = new Map<string, Point[]>()

/** The shortest way over the roads that the map shows. */
export function roadPoints(from: Point, to: Point) {
  // The order counts: the way back is searched and kept separately. Callers get the kept array
  // itself, so they must not change it.
  const key = `${from};${to}`
  if (!knownWays.has(key)) knownWays.set(key, findWay(from, to))
  return knownWays.get(key)!
}

const lengthOf = (points: Point[]) =>
  Math.round(points.slice(1).reduce((sum, point, index) => sum + distance(points[index], point), 0))

const describe = (points: Point[]) => ({
  distance: `${lengthOf(points)}`,
  duration: (lengthOf(points) / metresPerSecond).toFixed(),
  polyline: points.map(point => point.map(degrees => degrees.toFixed(6)).join()).join(';'),
})

/** That way as the map service tells it. */
export function roadBetween(from: Point, to: Point) {
  const points = roadPoints(from, to)
  // For 120 km, 100,000 metres are charged, which makes a toll of 45.
  const tollMetres = Math.max(0, lengthOf(points) - freeMetres)
  // With 30 points there are 29 legs, so 3 to a step and 10 steps, the last with 2. A way has at
  // least two points, so this is at least 1. Neighbouring steps share a point, hence the + 1 in
  // the slice.
  const legsOfAStep = Math.ceil((points.length - 1) / MOST_STEPS)
  const steps = Array.from({ length: Math.ceil((points.length - 1) / legsOfAStep) }, (_, step) =>
    points.slice(step * legsOfAStep, (step + 1) * legsOfAStep + 1),
  )
  return {
    ...describe(points),
    tolls: (tollMetres * tollPerMetre).toFixed(),
    tollDistance: `${tollMetres}`,
    steps: steps.map(step => ({
      instruction: `向${direction(step[0], step.at(-1)!)}行驶${inWords(lengthOf(step))}`,
      road: [],
      ...describe(step),
    })),
  }
}
