/*
 * Draws map squares as SVG on request, from the zoom, column and row in the address. drawTile gets
 * a Tile, which knows its bounds and turns lines and rings into paths, and stacks the layers:
 * water at the bottom, then the masked ground, roads and labels. The ground is open country at low
 * zooms and a street grid from STREETS_FROM on. Made-up details are seeded by grid or map
 * coordinates instead of tile positions, so that they do not depend on which tile shows them.
 */
import type { OutsideRoutes } from '../../server/world'
import { chance, type Point } from './geometry'
import { drawLabels } from './labels'
import { loadNature } from './nature'
import { roads, STREET_GRID } from './network'
import { places } from './places'
import { SIZE, tileAt, type Tile } from './tile'
import { towns } from './towns'

const colour = {
  land: '#f1f1eb',
  water: '#b9d8f2',
  park: '#d9ebcf',
  built: '#e7e5df',
  street: '#fff',
  motorway: '#fbd796',
  motorwayEdge: '#e8b868',
  roadEdge: '#d9d6cc',
}
const STREETS_FROM = 12

/**
 * Filled by the first tile drawn and then shared by all later ones.
 */
let nature: ReturnType<typeof loadNature> | undefined

/**
 * An empty path yields an empty string, so a layer with nothing on this tile adds no element.
 */
const filled = (path: string, fill: string) => path && `<path d="${path}" fill="${fill}"/>`
const stroked = (path: string, stroke: string, width: number) =>
  path && `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${width.toFixed(1)}"/>`

/** A ragged patch of about so many km around a point. */
function patch([lng, lat]: Point, km: number) {
  return Array.from({ length: 48 }, (_, index): Point => {
    const turn = (index / 48) * 2 * Math.PI
    // The three waves add at most about 0.33 either way, so the radius stays between 0.67 and 1.33
    // times km. The longitude shifts the waves, which gives patches different outlines.
    const ragged = [2, 3, 7].reduce((sum, waves) => sum + Math.sin(waves * (turn + lng * 9)) / waves / 3, 1)
    // Turns km into degrees. A degree of longitude is about 95 km only near latitude 31, so
    // patches are stretched or squeezed elsewhere.
    return [lng + (Math.cos(turn) * km * ragged) / 95, lat + (Math.sin(turn) * km * ragged) / 111]
  })
}

/**
 * The rank is an index into the three sizes, so it must be 0, 1 or 2.
 */
const builtUp = towns.map(({ point, rank }) => patch(point, [13, 7, 3.5][rank]))
/** The coasts are coarse, and would leave a port in the water. */
const quays = places.map(({ point }) => patch(point, 1.6))

/** The blocks of the street grid that reach the tile, each as its two corners. */
function blocksOf({ bounds }: Tile, side: number) {
  // The extra step covers a range that starts inside a block: from 0.9 to 2.1 with side 1 gives 0,
  // 1 and 2, where two steps would miss the last.
  const steps = (from: number, to: number) =>
    Array.from({ length: Math.ceil((to - from) / side) + 1 }, (_, index) => Math.floor(from / side) + index)
  return steps(bounds.west, bounds.east).flatMap(x =>
    steps(bounds.south, bounds.north).map(y => {
      const [west, east, south, north] = [x, x + 1, y, y + 1].map(step => step * side)
      // prettier-ignore
      const ring: Point[] = [[west, south], [east, south], [east, north], [west, north], [west, south]]
      return { ring, lot: chance(x, y) }
    }),
  )
}

/** Made up: a grid of streets, with lanes between them close up, around parks and buildings. */
function drawStreets(tile: Tile) {
  const { zoom, areas, lines } = tile
  const blocks = blocksOf(tile, STREET_GRID)
  // Close up, each block splits into 9 lots from zoom 14 and into 36 from zoom 16.
  const lots = zoom < 14 ? blocks : blocksOf(tile, STREET_GRID / (zoom < 16 ? 3 : 6))
  // The upper limit is left out, so a lot of exactly 0.06 is built on and not a park as well.
  const between = (from: number, to: number) =>
    lots.filter(({ lot }) => lot >= from && lot < to).map(({ ring }) => ring)
  const streets = lines(blocks.map(({ ring }) => ring))
  const width = 1.2 + (zoom - STREETS_FROM) * 1.6
  return [
    filled(areas(between(0, 0.06)), colour.park),
    filled(areas(between(0.06, 0.36)), colour.built),
    zoom < 14 ? '' : stroked(lines(between(0, 0.7)), colour.street, width / 2.5),
    zoom < 14 ? '' : stroked(streets, colour.roadEdge, width + 1),
    stroked(streets, colour.street, width),
  ].join('')
}

/** In degrees. */
const BETWEEN_VILLAGES = 0.055

/** Made up: woods, villages and the crooked lanes between them, around the real towns. */
function drawCountry(tile: Tile) {
  const { zoom, areas, lines } = tile
  // Blocks that meet at a corner pass the same coordinates here, so the corner moves alike for
  // both and the lanes stay joined.
  const astray = ([lng, lat]: Point): Point => [
    lng + (chance(lng, lat) - 0.5) * BETWEEN_VILLAGES * 0.6,
    lat + (chance(lat, lng) - 0.5) * BETWEEN_VILLAGES * 0.6,
  ]
  // Below zoom 9 there are no fields, hence no lanes either, whose width would be zero or less up
  // to zoom 7.
  const fields = (zoom < 9 ? [] : blocksOf(tile, BETWEEN_VILLAGES)).map(({ ring, lot }) => ({
    ring: ring.map(astray),
    lot,
  }))
  const woods = fields.filter(({ lot }) => lot < 0.07).map(({ ring }) => patch(ring[0], 1.8))
  const villages = fields.filter(({ lot }) => lot > 0.7).map(({ ring, lot }) => patch(ring[0], lot))
  // A ring starts in the south-west, so its first three points are the south and east sides; the
  // neighbours draw the other two. A low lot keeps only the east side, a high one only the south.
  const lanes = fields.map(({ ring, lot }) => ring.slice(lot < 0.15 ? 1 : 0, lot > 0.85 ? 2 : 3))
  return [
    filled(areas(woods), colour.park),
    filled(areas(zoom < 7 ? [] : [...builtUp, ...villages]), colour.built),
    stroked(lines(lanes), colour.street, (zoom - 7) / 2),
  ].join('')
}

function drawRoads({ zoom, lines }: Tile) {
  const pathOf = (isMotorway: boolean) =>
    lines(roads.filter(({ number }) => Boolean(number) === isMotorway).map(({ points }) => points))
  // Gives 3.6 px at zoom 11 and 5.6 at zoom 12, and never less than 0.7.
  const width = Math.max(0.7, (zoom - 5) * (zoom < STREETS_FROM ? 0.6 : 0.8))
  const motorways = pathOf(true)
  const others = zoom < 7 ? '' : pathOf(false)
  return [
    stroked(others, colour.roadEdge, width * 0.8 + 1.2),
    stroked(others, colour.street, width * 0.8),
    zoom < 7 ? '' : stroked(motorways, colour.motorwayEdge, width + 1.2),
    stroked(motorways, zoom < 7 ? colour.motorwayEdge : colour.motorway, width),
  ].join('')
}

function drawTile(tile: Tile) {
  const { land, siberia, lakes, rivers, yangtze } = (nature ??= loadNature())
  const { zoom, areas, lines, pixelsPerKm } = tile
  // A mask: the ground shows where it is white and the water where it is black. Later shapes cover
  // earlier ones, so the quays must come last to keep ports dry.
  const dry = [
    filled(areas(land), '#fff'),
    filled(areas(siberia), '#fff'),
    filled(areas(lakes), '#000'),
    stroked(lines(rivers), '#000', Math.max(0.7, pixelsPerKm * 0.4)),
    stroked(lines(yangtze), '#000', Math.min(150, Math.max(1.6, pixelsPerKm * 1.8))),
    filled(areas(quays), '#fff'),
  ]
  const ground = zoom < STREETS_FROM ? drawCountry(tile) : drawStreets(tile)
  const square = (fill: string) => `<rect width="${SIZE}" height="${SIZE}" fill="${fill}"/>`

  // Roads and labels lie outside the masked group, so they also cross water.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" stroke-linecap="round" stroke-linejoin="round">
<mask id="dry">${dry.join('')}</mask>${square(colour.water)}<g mask="url(#dry)">${square(colour.land)}${ground}</g>
${drawRoads(tile)}${drawLabels(tile)}</svg>`
}

/** The pictures of the map: real coasts, waters and towns, with the roads that the map service's routes follow. */
const routes: OutsideRoutes = app => {
  // The patterns admit digits only, so Number gets no other text.
  app.get('/map-tiles/:zoom{\\d+}/:x{\\d+}/:y{\\d+}', context => {
    const { zoom, x, y } = context.req.param()
    return context.body(drawTile(tileAt(Number(zoom), Number(x), Number(y))), 200, {
      'content-type': 'image/svg+xml',
      'cache-control': 'max-age=3600',
    })
  })
}

export default routes
