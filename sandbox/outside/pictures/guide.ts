import { box, circle, colour, fill, svg, text } from './look'
import type { Drawing } from './look'

const card = (y: number, height: number) =>
  box(24, y, 702, height, 16, fill(colour.white)) +
  box(56, y + 36, 180, 18, 9, fill(colour.faint)) +
  (height > 160
    ? box(56, y + 84, 480, 14, 7, fill(colour.line)) + box(56, y + 122, 360, 14, 7, fill(colour.line))
    : '')

/** One page of the novice guide: the app's page in the dark, the part it speaks of in the light. */
export const guide =
  (height: number, step: number, words: string, from: number, to: number): Drawing =>
  () => {
    const cards = Array.from({ length: Math.ceil(height / 244) }, (_, n) => card(160 + n * 244, 220)).join('')
    const light = `M0 0H750V${height}H0ZM16 ${from + 16}V${to - 16}a16 16 0 0 0 16 16H718a16 16 0 0 0 16-16V${from + 16}a16 16 0 0 0-16-16H32a16 16 0 0 0-16 16Z`
    const label = from > 150 ? from - 64 : to + 64
    return svg(
      750,
      height,
      `<path d="M0 0H750V${height}H0Z" fill="${colour.page}"/>${cards}` +
        `<path fill-rule="evenodd" d="${light}" fill="${colour.ink}" fill-opacity=".72"/>` +
        box(16, from, 718, to - from, 16, `stroke="${colour.brand}" stroke-width="4"`) +
        circle(56, label, 28, fill(colour.brand)) +
        text(String(step), 56, label, { size: 32, tint: colour.white, bold: true }) +
        text(words, 104, label, { size: 36, tint: colour.white, bold: true, anchor: 'start' }),
    )
  }
