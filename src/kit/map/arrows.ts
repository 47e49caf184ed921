import * as L from 'leaflet/dist/leaflet-src.esm.js'

/** In px: from one arrow to the next, and from an arrow's tip to its tails. */
const [SPACING, SIZE] = [64, 2.5]

/** White arrows along a line, in its direction. They keep their size, and only those near the screen are drawn. */
export function arrowsAlong(line: L.LatLng[], map: L.Map) {
  const arrows = L.polyline([], {
    color: 'var(--on-colour)',
    weight: 1.5,
    smoothFactor: 0,
    interactive: false,
  })
  const draw = () => void arrows.setLatLngs(arrowsInView(line, map))
  return arrows
    .on('add', () => (draw(), map.on('moveend', draw)))
    .on('remove', () => map.off('moveend', draw))
}

function arrowsInView(line: L.LatLng[], map: L.Map) {
  const view = map.getPixelBounds().pad(0.2)
  const arrows: L.LatLng[][] = []
  let from = line[0] && map.project(line[0])
  let toNext = SPACING / 2
  for (const point of line) {
    const to = map.project(point)
    const length = from.distanceTo(to)
    // A vehicle that stands reports points that tremble in all directions.
    if (length < 2 * SIZE) continue
    const unit = to.subtract(from).divideBy(length)
    for (; toNext <= length; toNext += SPACING) {
      const tip = from.add(unit.multiplyBy(toNext))
      if (!view.contains(tip)) continue
      const tail = (side: number) =>
        tip.subtract(L.point(unit.x - side * unit.y, unit.y + side * unit.x).multiplyBy(SIZE))
      arrows.push([tail(1), tip, tail(-1)].map(corner => map.unproject(corner)))
    }
    toNext -= length
    from = to
  }
  return arrows
}
