// The words on the map: towns, places, waters, and the numbers of the motorways.
import type { Point } from './geometry'
import { WATER_NAMES } from './nature'
import { roads } from './network'
import { places } from './places'
import { project, type Pixel, type Tile } from './tile'
import { towns } from './towns'

interface Label {
  text: string
  point: Point
  kind: keyof typeof LOOKS
  fromZoom: number
}

const words = (text: string, y: number, look: string) => `<text y="${y}" ${look}>${text}</text>`
const dot = (radius: number) => `<circle r="${radius}" fill="#fff" stroke="#6b7686" stroke-width="1.3"/>`

const LOOKS = {
  metropolis: (text: string) => dot(3) + words(text, -8, 'font-size="14" font-weight="600" fill="#3a4352"'),
  town: (text: string) => dot(2.2) + words(text, -7, 'font-size="12" fill="#566070"'),
  place: (text: string) =>
    `<circle r="4" fill="#7f93b8"/>${words(text, 17, 'font-size="11" fill="#5a6f96"')}`,
  water: (text: string) => words(text, 0, 'font-size="12" letter-spacing="2" fill="#5588b8" stroke="none"'),
  motorway: (text: string) =>
    '<rect x="-13" y="-7" width="26" height="14" rx="3" fill="#5fa777" stroke-width="1.5"/>' +
    words(text, 3.5, 'font-size="9.5" fill="#fff" stroke="none"'),
}

/** The more important first. */
const ALL: Label[] = [
  ...towns.map(({ name, point, rank }): Label => {
    return { text: name, point, kind: rank ? 'town' : 'metropolis', fromZoom: [3, 6, 9][rank] }
  }),
  ...WATER_NAMES.map(([text, point, fromZoom]): Label => ({ text, point, kind: 'water', fromZoom })),
  ...places.map(({ name, point }): Label => ({ text: name, point, kind: 'place', fromZoom: 11 })),
  ...roads.flatMap(({ number, points }): Label[] =>
    number
      ? [
          {
            text: number,
            point: points[points.length >> 1],
            kind: 'motorway',
            fromZoom: points.length > 32 ? 8 : 10,
          },
        ]
      : [],
  ),
]

/** From here on a town's centre is named by its place. */
const TOWNS_UNTIL = 13

/** The same for every tile of a zoom; of two that would overlap the first stays. */
function choose(zoom: number) {
  const kept: (Label & { at: Pixel })[] = []
  for (const label of ALL) {
    if (zoom < label.fromZoom || (zoom > TOWNS_UNTIL && label.kind === 'metropolis')) continue
    const at = project(label.point, zoom)
    const overlaps = (other: (typeof kept)[number]) =>
      Math.abs(other.at[0] - at[0]) < 7 * (other.text.length + label.text.length) + 8 &&
      Math.abs(other.at[1] - at[1]) < 28
    if (!kept.some(overlaps)) kept.push({ ...label, at })
  }
  return kept
}

const byZoom: Label[][] = []

/** A name near the edge is drawn by both tiles, each its half. */
export function drawLabels({ zoom, touches, pixelOf }: Tile) {
  const labels = (byZoom[zoom] ??= choose(zoom))
    .filter(({ point }) => touches(point))
    .map(({ text, point, kind }) => `<g transform="translate(${pixelOf(point)})">${LOOKS[kind](text)}</g>`)
  return `<g font-family="system-ui,'PingFang SC','Noto Sans CJK SC',sans-serif" text-anchor="middle" stroke="#fff"
 stroke-width="3" paint-order="stroke">${labels.join('')}</g>`
}
