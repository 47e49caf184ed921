import * as L from 'leaflet/dist/leaflet-src.esm.js'
import type { MapLine } from './types'

const WHITE = 'var(--on-colour)'
/** In px: from one arrow to the next, from an arrow's tip to its tails, and how far a drawn line may stray. */
const SPACING = 64
const SIZE = 2.5
const TOLERANCE = 0.5

/** A long line is thinned once for each zoom, to the points that make a difference there: for all of its strokes. */
export function drawLine({ points, color, width, borderWidth = 0, hasArrows }: MapLine, map: L.Map) {
  const stroke = (color: string, weight: number) =>
    L.polyline([], { color, weight, smoothFactor: 0, interactive: false })
  const strokes = [...(borderWidth ? [stroke(WHITE, width + 2 * borderWidth)] : []), stroke(color, width)]
  const arrows = hasArrows ? [stroke(WHITE, 1.5)] : []
  const toPlaces = (pixels: L.Point[]) => pixels.map(pixel => map.unproject(pixel))
  let zoom: number | undefined
  let thinned: L.Point[] = []

  function draw() {
    if (zoom !== map.getZoom()) {
      zoom = map.getZoom()
      const pixels = points.map(({ latitude, longitude }) => map.project(L.latLng(latitude, longitude)))
      thinned = L.LineUtil.simplify(pixels, TOLERANCE)
      for (const one of strokes) one.setLatLngs(toPlaces(thinned))
    }
    for (const one of arrows)
      one.setLatLngs(arrowsAlong(thinned, map.getPixelBounds().pad(0.2)).map(toPlaces))
  }

  draw()
  return L.layerGroup([...strokes, ...arrows])
    .on('add', () => map.on('moveend', draw))
    .on('remove', () => map.off('moveend', draw))
}

/** Those within the view, each as its tail, its tip and its other tail. */
function arrowsAlong(line: L.Point[], view: L.Bounds) {
  const arrows: L.Point[][] = []
  let [from] = line
  let toNext = SPACING / 2
  for (const to of line) {
    const length = from.distanceTo(to)
    // A vehicle that stands reports points that tremble in all directions.
    if (length < 2 * SIZE) continue
    const unit = to.subtract(from).divideBy(length)
    for (; toNext <= length; toNext += SPACING) {
      const tip = from.add(unit.multiplyBy(toNext))
      const tail = (side: number) =>
        tip.subtract(L.point(unit.x - side * unit.y, unit.y + side * unit.x).multiplyBy(SIZE))
      if (view.contains(tip)) arrows.push([tail(1), tip, tail(-1)])
    }
    toNext -= length
    from = to
  }
  return arrows
}
