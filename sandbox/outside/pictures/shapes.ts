/*
 * Draws single shapes that rules use as they are: a headline, a turntable, a dashed line, an
 * envelope and small previews of a page. Most are functions that take their words or colours first
 * and give back a drawing, which makes its markup when it is called.
 */
import { box, circle, colour, fill, glyph, gradient, inset, svg, text } from './look'
import type { Drawing } from './look'

/** A headline without a ground of its own. */
export const headline =
  (words: string, tint: string, size = 48): Drawing =>
  () => {
    // The width is reckoned, not measured: one em for each character and half an em to spare,
    // which suits square Chinese characters. Five at size 44 give 242.
    const width = size * (words.length + 0.5)
    const height = size * 1.5
    return svg(width, height, text(words, width / 2, height / 2, { size, tint, bold: true }))
  }

/** The turntable under the picture of a vehicle. */
export const turntable: Drawing = () =>
  svg(
    640,
    140,
    gradient('table', ['#FFE4C7', '#FFF7EE00']) +
      '<ellipse cx="320" cy="70" rx="310" ry="62" fill="url(#table)"/>' +
      `<ellipse cx="320" cy="62" rx="250" ry="44" stroke="${colour.brand}" stroke-opacity=".35" stroke-width="2" stroke-dasharray="8 8"/>`,
  )

/**
 * The line is half as thick as the picture is high and stops half a height before each end, which
 * leaves room for the round caps. Those caps also lengthen each dash: at height 12 a dash of 14
 * looks 20 long, so the gap has to be wider than it seems.
 */
export const dashes = (width: number, height: number, tint: string): Drawing => {
  const middle = height / 2
  return () =>
    svg(
      width,
      height,
      `<path d="M${middle} ${middle}H${width - middle}" stroke="${tint}" stroke-width="${height / 2}" stroke-linecap="round" stroke-dasharray="14 ${height * 1.6}"/>`,
    )
}

/** An envelope with money in it, open or still closed. */
export const envelope =
  (open: boolean): Drawing =>
  () => {
    const red = fill(open ? '#FF7A66' : colour.red)
    // The point of the flap is up at y 14 when open and down at 82 when closed.
    const flap = open ? 'M12 44 60 14l48 30z' : 'M15 45h90L60 82z'
    const coin = circle(60, open ? 44 : 74, 17, `fill="#FFD28A" stroke="#FFF3E0" stroke-width="3"`)
    const body = box(12, 42, 96, 66, 10, red)
    const front = `<path d="${flap}" fill="${open ? '#FFB3A6' : '#FF7A66'}" stroke-linejoin="round" stroke="${open ? '#FFB3A6' : '#FF7A66'}" stroke-width="6"/>`
    // Must use the same height as the coin, 44 or 74, or the sign slips off it.
    const sign = glyph('currency-yuan', '#B25A00', 60, open ? 44 : 74, 22, 2.5)
    const pocket = open
      ? '<path d="M12 52 60 84l48-32v46a10 10 0 0 1-10 10H22a10 10 0 0 1-10-10z" fill="#F53F3F"/>'
      : ''
    // The order of painting makes the difference: the open flap goes behind the body, while the
    // closed one lies within the body's outline and would vanish if it came first.
    return svg(120, 120, open ? front + body + coin + sign + pocket : body + front + coin + sign)
  }

/** A small page of the app in outline, as a preview of a look. */
export const preview =
  (title: string, tint: string, cards: number): Drawing =>
  () =>
    svg(
      300,
      400,
      box(2, 2, 296, 396, 20, `${fill(colour.page)} stroke="${colour.line}" stroke-width="3"`) +
        box(2, 2, 296, 110, 20, fill(tint, 0.18)) +
        text(title, 28, 52, { size: 28, tint, bold: true, anchor: 'start' }) +
        Array.from({ length: cards }, (_, n) => {
          // The cards share 270, each with a gap of 14 after it: three are 76 high and end at 352,
          // where the button begins. Four are only 53.5 high and go without the third bar.
          const height = 270 / cards - 14
          const y = 96 + n * (height + 14)
          return (
            box(20, y, 260, height, 12, fill(colour.white)) +
            box(38, y + 18, 90, 10, 5, fill(tint, 0.6)) +
            (height > 60 ? box(38, y + 42, 190, 8, 4, fill(colour.line)) : '')
          )
        }).join('') +
        inset(() => svg(220, 40, box(0, 0, 220, 40, 20, fill(tint))), 70, 352, 160, 30),
    )
