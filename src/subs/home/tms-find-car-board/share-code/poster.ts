/*
 * Draws the share code poster as a tree of rows and columns, 640 wide. drawShareCode first has
 * shareCodeTexts turn the source into finished wording, then sets out the company, the route and
 * the facts on a blue panel, with the QR code below. The helpers only arrange and colour, so what
 * is shown or hidden is decided in the texts. Optional parts are written as "condition &&
 * element", which leaves a falsy child where there is nothing to draw.
 */
import { BRAND, DANGER, INK, LINE } from '@/features/goods/share/posters/look'
import { drawPoster } from '@/kit/poster/draw'
import { column, qrCode, row, text } from '@/kit/poster/elements'
import type { Fill } from '@/kit/poster/types'
import { shareCodeTexts, type Fact, type ShareCodeSource, type ShareCodeTexts } from './texts'

const BLUE = '#165dff'
// prettier-ignore
const SKY: Fill = { to: 'bottom', stops: [[0.06, '#afd3ff'], [0.46, '#c9e1ff']] }

const PLAIN = { size: 21, lineHeight: 27, colour: INK.strong }
const QUIET = { ...PLAIN, colour: INK.plain }
const SMALL = { size: 18, colour: INK.quiet }
/**
 * The radius is half the width and the line is as high as the disc is wide, which makes a circle
 * with its character in the middle. Change the three together.
 */
const DISC = { width: 36, lineHeight: 36, radius: 18, size: 18, colour: INK.white, isCentred: true }

const place = (tag: string, background: string, [title, detail]: [string, string]) =>
  row(
    { gap: 12 },
    text(tag, { ...DISC, background }),
    column(
      { grows: true, gap: 3, padding: [4, 0] },
      text(title, { ...PLAIN, isBold: true }),
      text(detail, QUIET),
    ),
  )

function stopsBetween(stops: number) {
  // With 17 on either side of the 2 wide stroke the row takes 36, the width of the disc, so the
  // line runs through the middle of the discs above and below.
  const stroke = row({ padding: [0, 17] }, column({ width: 2, height: 12, background: '#bccbf0' }))
  const tag = text(`途径点${stops}`, {
    ...QUIET,
    size: 20,
    padding: [2, 6],
    radius: 5,
    background: INK.white,
  })
  // The tag's thin border is a coloured column with a padding of 1 around the white text. Its
  // radius of 6 is the tag's 5 plus that 1, which keeps the corners parallel.
  return column(
    { gap: 4 },
    stroke,
    row({}, column({ padding: 1, radius: 6, background: '#cbd5e8' }, tag)),
    stroke,
  )
}

const route = ({ mileage, validity, from, to, stops }: ShareCodeTexts) =>
  column(
    { padding: 24, gap: 12, radius: 12, background: INK.white },
    row({}, mileage && text(mileage, { ...SMALL, grows: true }), text(validity, SMALL)),
    column({ height: 1, background: LINE }),
    place('装', DANGER, from),
    stops > 0 && stopsBetween(stops),
    place('卸', BLUE, to),
  )

const fact = (words: Fact) =>
  typeof words === 'string'
    ? text(words, PLAIN)
    : row(
        {},
        text(words.before, PLAIN),
        text(words.price, { ...PLAIN, colour: BRAND, isBold: true }),
        text(words.after, PLAIN),
      )

/**
 * A bar goes before each fact but the first: two facts become false, fact, bar, fact.
 */
const run = (facts: Fact[]) =>
  row(
    { wraps: true, gap: 12 },
    ...facts.flatMap((words, index) => [index > 0 && text('|', QUIET), fact(words)]),
  )

const codePanel = (link: string) =>
  column(
    { padding: 27, gap: 18, align: 'center', radius: 24, background: '#eaf3ff' },
    qrCode(link, 302),
    row(
      {},
      text('微信 ', { ...PLAIN, colour: BLUE }),
      text('或 ', QUIET),
      text('舟衡司机端 ', { ...PLAIN, colour: BLUE }),
      text('扫一扫可以接单', QUIET),
    ),
  )

/**
 * The link goes into the QR code only and is not printed as text.
 */
export function drawShareCode(source: ShareCodeSource, link: string) {
  const texts = shareCodeTexts(source)
  return drawPoster(
    column(
      { width: 640, padding: [30, 35], gap: 22, background: '#f8f8f8' },
      column(
        { padding: [24, 18], gap: 18, radius: 24, background: SKY },
        texts.company && text(texts.company, { size: 24, colour: INK.strong, isBold: true }),
        route(texts),
        texts.facts.length > 0 && run(texts.facts),
      ),
      codePanel(link),
    ),
  )
}
