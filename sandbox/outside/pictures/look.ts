import { icons } from '@iconify-json/tabler'

/** Makes one picture; the table of rules holds these, so that nothing is drawn before it is asked for. */
export type Drawing = () => string

export const colour = {
  brand: '#FF7D00',
  blue: '#165DFF',
  green: '#00B42A',
  red: '#F53F3F',
  ink: '#1D2129',
  text: '#4E5969',
  grey: '#86909C',
  faint: '#C9CDD4',
  line: '#E5E8EF',
  page: '#F6F7F9',
  white: '#FFFFFF',
}

const weight = 1.75
const font = `system-ui, 'PingFang SC', 'Noto Sans CJK SC', 'Microsoft YaHei', sans-serif`

export const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" fill="none">${body}</svg>`

/** One icon of the set, centred on a point. Pictures that hold it at another scale pass their own stroke weight. */
export function glyph(name: string, tint: string, x: number, y: number, size: number, stroke = weight) {
  const icon = icons.icons[name]
  if (!icon) throw new Error(`The icon set has no "${name}"`)
  const body = icon.body
    .replaceAll('currentColor', tint)
    .replaceAll('stroke-width="2"', `stroke-width="${stroke}"`)
  const scale = size / 24
  return `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})">${body}</g>`
}

interface TextStyle {
  size: number
  tint: string
  bold?: boolean
  anchor?: 'start' | 'middle' | 'end'
}

/** A line of text whose middle stands at y. */
export const text = (
  words: string,
  x: number,
  y: number,
  { size, tint, bold, anchor = 'middle' }: TextStyle,
) =>
  `<text x="${x}" y="${y}" dy=".36em" font-family="${font}" font-size="${size}" font-weight="${bold ? 600 : 400}" fill="${tint}" text-anchor="${anchor}">${words}</text>`

export const box = (x: number, y: number, width: number, height: number, radius: number, paint: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" ${paint}/>`

export const circle = (x: number, y: number, radius: number, paint: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" ${paint}/>`

export const fill = (tint: string, opacity = 1) =>
  `fill="${tint}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}`

/** A gradient to fill with: url(#id). The angle is 0 from left to right, 90 from top to bottom. */
export function gradient(id: string, stops: string[], angle = 90) {
  const turn = `gradientTransform="rotate(${angle} .5 .5)"`
  const marks = stops.map(
    (tint, index) => `<stop offset="${index / (stops.length - 1)}" stop-color="${tint}"/>`,
  )
  return `<defs><linearGradient id="${id}" ${turn}>${marks.join('')}</linearGradient></defs>`
}

/** A whole picture as a part of another one. */
export const inset = (drawing: Drawing, x: number, y: number, width: number, height: number) =>
  drawing().replace(/width="[\d.]+" height="[\d.]+"/, `x="${x}" y="${y}" width="${width}" height="${height}"`)
