import { box, circle, colour, fill, svg, text } from './look'
import type { Drawing } from './look'

const top = (card: number) => 160 + card * 244
const height = 220

const card = (y: number) =>
  box(24, y, 702, height, 16, fill(colour.white)) +
  box(56, y + 36, 180, 18, 9, fill(colour.faint)) +
  box(56, y + 84, 480, 14, 7, fill(colour.line)) +
  box(56, y + 122, 360, 14, 7, fill(colour.line))

/** A card that the guide speaks of: its heading, and two lines of what it holds. */
type Lit = [heading: string, first: string, second: string]

const litCard = (y: number, [heading, ...lines]: Lit) =>
  box(24, y, 702, height, 16, fill(colour.white)) +
  text(heading, 56, y + 50, { size: 32, tint: colour.ink, bold: true, anchor: 'start' }) +
  lines
    .map(
      (line, n) =>
        circle(64, y + 116 + n * 54, 6, fill(colour.brand)) +
        text(line, 86, y + 116 + n * 54, { size: 28, tint: colour.text, anchor: 'start' }),
    )
    .join('')

/** One page of the novice guide: `cards` cards of the app's page, all in the dark but the ones from `first` on. */
export const guide =
  (cards: number, step: number, words: string, first: number, ...lit: Lit[]): Drawing =>
  () => {
    const bottom = top(cards)
    const from = top(first) - 12
    const to = top(first + lit.length - 1) + height + 12
    const page = `M0 0H750V${bottom}H0Z`
    return svg(
      750,
      bottom,
      `<path d="${page}" fill="${colour.page}"/>${Array.from({ length: cards }, (_, n) => card(top(n))).join('')}` +
        lit.map((words, n) => litCard(top(first + n), words)).join('') +
        `<path fill-rule="evenodd" d="${page}M12 ${from}V${to}H738V${from}Z" fill="${colour.ink}" fill-opacity=".72"/>` +
        box(12, from, 726, to - from, 4, `stroke="${colour.brand}" stroke-width="4"`) +
        circle(48, from - 52, 28, fill(colour.brand)) +
        text(String(step), 48, from - 52, { size: 32, tint: colour.white, bold: true }) +
        text(words, 96, from - 52, { size: 36, tint: colour.white, bold: true, anchor: 'start' }),
    )
  }
