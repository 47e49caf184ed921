import { box, circle, colour, fill, glyph, svg, text } from './look'
import type { Drawing } from './look'

const drop = (tint: string) =>
  `<path d="M19 42.5C12 34 3 28 3 17.25a16 16 0 0 1 32 0C35 28 26 34 19 42.5Z" fill="${tint}" stroke="#FFF" stroke-width="1.5"/>`

/** A map pin whose tip is the middle of the lower edge; an empty one leaves room for a number. */
export const pin =
  (tint: string, inside = ''): Drawing =>
  () => {
    const content = !inside
      ? ''
      : inside === 'dot'
        ? circle(19, 18, 6, fill(colour.white))
        : text(inside, 19, 18, { size: 17, tint: colour.white, bold: true })
    return svg(38, 44, drop(tint) + content)
  }

/** A label on the map whose tip points down at its place, or up when it hangs below it. */
export const flag =
  (words: string, tint: string, tip: 'down' | 'up' = 'down'): Drawing =>
  () => {
    const top = tip === 'down' ? 1 : 7
    const arrow = tip === 'down' ? 'M20 22h10l-5 7z' : 'M20 8h10l-5-7z'
    return svg(
      50,
      30,
      `<path d="${arrow}" fill="${tint}"/>` +
        box(1, top, 48, 22, 11, `${fill(tint)} stroke="#FFF"`) +
        text(words, 25, top + 11, { size: 12, tint: colour.white, bold: true }),
    )
  }

/** A vehicle seen from above on its way to the right; the map turns it. */
export const heading =
  (tint: string): Drawing =>
  () =>
    svg(
      56,
      64,
      circle(28, 32, 26, `${fill(tint)} stroke="#FFF" stroke-width="3"`) +
        `<path d="M18 20 42 32 18 44l5-12z" fill="#FFF" stroke="#FFF" stroke-width="2" stroke-linejoin="round"/>`,
    )

/** A lorry seen from above on its way north; the map turns it. */
export const lorry =
  (tint: string): Drawing =>
  () =>
    svg(
      64,
      64,
      box(22, 3, 20, 17, 6, `${fill(tint)} stroke="#FFF" stroke-width="2"`) +
        box(25.5, 8, 13, 4.5, 2, fill(colour.white)) +
        box(20, 20, 24, 41, 3, `${fill(tint)} stroke="#FFF" stroke-width="2"`) +
        '<path d="M25 29h14M25 37h14M25 45h14M25 53h14" stroke="#FFF" stroke-opacity=".5" stroke-width="2"/>',
    )

/** Somebody's place: a pin with an icon. */
export const place =
  (name: string, tint: string): Drawing =>
  () =>
    svg(56, 64, `<g transform="scale(1.45)">${drop(tint)}</g>` + glyph(name, colour.white, 27.5, 26, 28, 2))
