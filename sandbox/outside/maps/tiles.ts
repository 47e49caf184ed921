import type { OutsideRoutes } from '../../world'
import { distance } from './geometry'
import type { Point } from './geometry'
import { places } from './places'

const size = 256
const colour = { land: '#f1f2ee', street: '#fff', park: '#dfecd8', water: '#d6e6f3', built: '#e9e9e6' }
/** From these zooms on the map shows districts, and then single places among streets. */
const districtsFrom = 9
const placesFrom = 12

type Pixel = [x: number, y: number]

/** Where a point lies on the whole map of one zoom. */
function project([lng, lat]: Point, zoom: number): Pixel {
  const north = Math.asinh(Math.tan((lat * Math.PI) / 180)) / Math.PI
  return [((lng + 180) / 360) * size * 2 ** zoom, ((1 - north) / 2) * size * 2 ** zoom]
}

const cities = places.filter(place => place === places.find(({ city }) => city === place.city))

/** Each city is joined to its three nearest, and each place to its city. */
const roads = places.flatMap(place => {
  const others = cities.filter(city => city !== place)
  const ends = cities.includes(place)
    ? others.sort((a, b) => distance(a.point, place.point) - distance(b.point, place.point)).slice(0, 3)
    : others.filter(({ city }) => city === place.city)
  return ends.map(end => [place.point, end.point])
})

/** The names of one zoom, the same on every tile; of two that would overlap the first stays. */
function labelsAt(zoom: number) {
  const kept: { name: string; at: Pixel }[] = []
  for (const place of zoom < districtsFrom ? cities : places) {
    const region = cities.includes(place) ? place.city : place.district
    const name = zoom < placesFrom ? region : place.name
    const at = project(place.point, zoom)
    const overlaps = (other: (typeof kept)[number]) =>
      Math.abs(other.at[0] - at[0]) < 7 * (other.name.length + name.length) &&
      Math.abs(other.at[1] - at[1]) < 28
    if (!kept.some(overlaps)) kept.push({ name, at })
  }
  return kept
}

/** From 0 to 1, always the same for the same block. */
const chance = (x: number, y: number) => Math.abs(Math.sin(x * 12.9898 + y * 78.233) * 43_758.5453) % 1

/** A grid of blocks with streets between them; close up some are parks, ponds and buildings. */
function drawBlocks(zoom: number, tileX: number, tileY: number) {
  const across = zoom < placesFrom ? 2 : 4
  const side = size / across
  const street = zoom < placesFrom ? 1 : 3
  return Array.from({ length: across ** 2 }, (_, index) => {
    const [column, row] = [index % across, Math.floor(index / across)]
    const lot = zoom < placesFrom ? 1 : chance(tileX * across + column, tileY * across + row)
    const fill = lot < 0.03 ? colour.water : lot < 0.11 ? colour.park : lot < 0.4 ? colour.built : colour.land
    const [x, y] = [column, row].map(step => step * side + street / 2)
    return `<rect x="${x}" y="${y}" width="${side - street}" height="${side - street}" rx="${street}" fill="${fill}"/>`
  }).join('')
}

function drawTile(zoom: number, tileX: number, tileY: number) {
  const onTile = ([x, y]: Pixel): Pixel => [x - tileX * size, y - tileY * size]
  const ways = roads.map(ends => `M${ends.map(end => onTile(project(end, zoom))).join('L')}`).join('')
  const width = Math.min(6, zoom / 3)
  // A name near the edge is drawn by both tiles, each its half.
  const names = labelsAt(zoom)
    .map(({ name, at }) => ({ name, at: onTile(at) }))
    .filter(({ at }) => at.every(part => part > -size / 2 && part < size * 1.5))
    .map(
      ({ name, at: [x, y] }) =>
        `<circle cx="${x}" cy="${y}" r="3.5" fill="#8b97a8"/><text x="${x}" y="${y + 18}">${name}</text>`,
    )

  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">
<rect width="${size}" height="${size}" fill="${colour.street}"/>${drawBlocks(zoom, tileX, tileY)}
<path d="${ways}" fill="none" stroke="#f3e2bb" stroke-width="${width}" stroke-linecap="round"/>
<g font-family="system-ui,'PingFang SC','Noto Sans CJK SC',sans-serif" font-size="12" text-anchor="middle"
 fill="#5f6b7c" stroke="#fff" stroke-width="3" stroke-linejoin="round" paint-order="stroke">${names.join('')}</g></svg>`
}

/** The pictures of the map: made-up streets, with the map service's own places where they really lie. */
const routes: OutsideRoutes = app => {
  app.get('/map-tiles/:zoom{\\d+}/:x{\\d+}/:y{\\d+}', context => {
    const { zoom, x, y } = context.req.param()
    return context.body(drawTile(Number(zoom), Number(x), Number(y)), 200, {
      'content-type': 'image/svg+xml',
      'cache-control': 'max-age=3600',
    })
  })
}

export default routes
