import type { MapAnchor, ScreenPlace } from '@/kit/map'

/** So many markers are all drawn, however close: a hand can tell them apart. */
const FEW = 10

/** What a marker needs for itself, in px. */
export type MarkerRoom = [width: number, height: number]

/**
 * The markers that are worth drawing: near the screen, and not on top of each other. Of two that would overlap the
 * higher one stays, else the earlier. `covered` counts by its id those that each stands for.
 */
export function thinOut<Marker extends MapAnchor>(
  markers: Marker[],
  [width, height]: MarkerRoom,
  placeOf: (marker: Marker) => ScreenPlace,
) {
  const near = markers.map(marker => ({ marker, ...placeOf(marker) })).filter(({ isNear }) => isNear)
  const covered = new Map<number, number>()
  if (near.length <= FEW) return { markers: near.map(({ marker }) => marker), covered }

  const kept: typeof near = []
  for (const one of near.sort((a, b) => (b.marker.zIndex ?? 0) - (a.marker.zIndex ?? 0))) {
    const above = kept.find(({ x, y }) => Math.abs(x - one.x) < width && Math.abs(y - one.y) < height)
    if (above) covered.set(above.marker.id, (covered.get(above.marker.id) ?? 0) + 1)
    else kept.push(one)
  }
  return { markers: kept.map(({ marker }) => marker), covered }
}
