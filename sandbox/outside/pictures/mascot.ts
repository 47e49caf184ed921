import { box, circle, colour, fill, glyph, gradient, svg } from './look'
import type { Drawing } from './look'

/** The assistant, with a badge for what it is about. */
export const mascot =
  (badge: string): Drawing =>
  () =>
    svg(
      160,
      160,
      gradient('mascot', ['#FFB65D', colour.brand]) +
        box(73, 18, 6, 22, 3, fill(colour.brand)) +
        circle(76, 16, 9, fill('#FFB65D')) +
        box(4, 72, 144, 34, 14, fill('#FFCF8B')) +
        box(16, 36, 120, 104, 42, 'fill="url(#mascot)"') +
        box(30, 56, 92, 62, 28, fill(colour.white)) +
        box(53, 74, 11, 18, 5.5, fill(colour.ink)) +
        box(88, 74, 11, 18, 5.5, fill(colour.ink)) +
        `<path d="M66 100q10 9 20 0" fill="none" stroke="${colour.brand}" stroke-width="4" stroke-linecap="round"/>` +
        circle(130, 130, 27, fill(colour.white)) +
        circle(130, 130, 23, fill(colour.blue)) +
        glyph(badge, colour.white, 130, 130, 28),
    )
