import { box, circle, colour, fill, glyph, gradient, inset, svg, text } from './look'
import type { Drawing } from './look'

/** A quiet gradient that lies behind a page or a header. */
export const wash =
  (width: number, height: number, stops: string[], angle = 90): Drawing =>
  () =>
    svg(
      width,
      height,
      gradient('wash', stops, angle) + `<path d="M0 0H${width}V${height}H0Z" fill="url(#wash)"/>`,
    )

/** The road from one place to the next, which runs through all larger pictures. */
function road(width: number, height: number, tint: string, opacity = 0.16) {
  const d = `M${width * 0.52} ${height * 1.02}C${width * 0.56} ${height * 0.5} ${width * 0.82} ${height * 0.8} ${width * 0.86} ${height * 0.2}`
  return `<g opacity="${opacity}"><path d="${d}" stroke="${tint}" stroke-width="${Math.min(width, height) * 0.045}" stroke-linecap="round" stroke-dasharray="1 ${Math.min(width, height) * 0.09}"/>${circle(width * 0.86, height * 0.2, Math.min(width, height) * 0.055, fill(tint))}</g>`
}

/** A coloured card with the road on it and perhaps a large, faint icon at its right end. */
export const panel =
  (width: number, height: number, stops: string[], name = '', radius = 24): Drawing =>
  () =>
    svg(
      width,
      height,
      gradient('panel', stops, 20) +
        `<clipPath id="card">${box(0, 0, width, height, radius, '')}</clipPath><g clip-path="url(#card)">` +
        `<path d="M0 0H${width}V${height}H0Z" fill="url(#panel)"/>` +
        circle(width * 0.95, 0, height * 0.8, fill(colour.white, 0.12)) +
        (name
          ? `<g opacity=".22">${glyph(name, colour.white, width - height * 0.45, height * 0.55, height * 0.7, 1.25)}</g>`
          : road(width, height, colour.white)) +
        '</g>',
    )

interface Words {
  title: string
  line?: string
  tint?: string
}

/** A picture that carries its own message: words at the left, something to look at on the right. */
export const banner =
  (
    width: number,
    height: number,
    stops: string[],
    { title, line, tint = colour.white }: Words,
    art: Drawing,
  ): Drawing =>
  () => {
    const left = width * 0.06
    const size = Math.min(height * 0.21, width * 0.07)
    const middle = height * (line ? 0.4 : 0.5)
    return svg(
      width,
      height,
      gradient('banner', stops, 20) +
        `<path d="M0 0H${width}V${height}H0Z" fill="url(#banner)"/>` +
        circle(width * 0.9, height * 0.1, height * 0.7, fill(colour.white, 0.12)) +
        road(width, height, colour.white, 0.3) +
        text(title, left, middle, { size, tint, bold: true, anchor: 'start' }) +
        (line ? text(line, left, middle + size * 1.3, { size: size * 0.58, tint, anchor: 'start' }) : '') +
        inset(art, width * 0.55, height * 0.35, width * 0.4, height * 0.55),
    )
  }

const HILLS = [
  'M0 340C90 280 170 290 260 330S420 250 540 270 680 330 750 290V500H0Z',
  'M0 390C120 340 220 380 340 370S560 320 750 370V500H0Z',
]

/** The head of the home: a landscape that leaves its top to the bar and its foot to the panel. */
export const hero =
  (stops: string[], { title, line = '' }: Words, art: Drawing): Drawing =>
  () =>
    svg(
      750,
      500,
      gradient('sky', stops, 60) +
        box(0, 0, 750, 500, 0, 'fill="url(#sky)"') +
        [190, 120].map(radius => circle(600, 290, radius, fill(colour.white, 0.09))).join('') +
        HILLS.map(hill => `<path d="${hill}" ${fill(colour.white, 0.14)}/>`).join('') +
        box(0, 416, 750, 84, 0, fill(colour.ink, 0.14)) +
        text(title, 44, 176, { size: 52, tint: colour.white, bold: true, anchor: 'start' }) +
        text(line, 44, 242, { size: 28, tint: colour.white, anchor: 'start' }) +
        inset(art, 370, 262, 350, 175),
    )

/** An upright card whose upper half is left to the app's words. */
export const upright =
  (stops: string[], art: Drawing): Drawing =>
  () =>
    svg(
      222,
      300,
      gradient('card', stops) +
        box(0, 0, 222, 300, 0, 'fill="url(#card)"') +
        circle(170, 250, 104, fill(colour.white, 0.4)) +
        inset(art, 14, 186, 200, 100),
    )

/** A tall picture: its message at the top, a scene under it, and room for what the page puts below. */
export const poster =
  (
    width: number,
    height: number,
    stops: string[],
    { title, line, tint = colour.white }: Words,
    art: Drawing,
    top = 0,
  ): Drawing =>
  () =>
    svg(
      width,
      height,
      gradient('poster', stops) +
        `<path d="M0 0H${width}V${height}H0Z" fill="url(#poster)"/>` +
        circle(width * 0.85, width * 0.1, width * 0.4, fill(colour.white, 0.1)) +
        circle(width * 0.08, width * 0.62, width * 0.22, fill(colour.white, 0.08)) +
        `<g transform="translate(0 ${top})">` +
        text(title, width / 2, width * 0.24, { size: width * 0.088, tint, bold: true }) +
        (line ? text(line, width / 2, width * 0.35, { size: width * 0.042, tint }) : '') +
        circle(width / 2, width * 0.66, width * 0.22, fill(colour.white, 0.92)) +
        inset(art, width * 0.33, width * 0.52, width * 0.34, width * 0.28) +
        '</g>',
    )

/** One thing in the middle of a gradient, perhaps with its name below. */
export const emblem =
  (width: number, height: number, stops: string[], art: Drawing, name = ''): Drawing =>
  () => {
    const size = height * (name ? 0.5 : 0.66)
    return svg(
      width,
      height,
      inset(wash(width, height, stops), 0, 0, width, height) +
        inset(art, (width - size) / 2, height * (name ? 0.12 : 0.2), size, size) +
        (name && text(name, width / 2, height * 0.8, { size: 28, tint: colour.ink })),
    )
  }
