/*
 * Lays out the three posters of a goods code as trees of poster elements, for the caller to draw.
 * The standard and the large one share a route panel and a code panel, and a look gives these
 * their colours and sizes. The compact one has a single panel of its own and shares just the
 * paper, the head and the scan picture.
 */
import { column, image, qrCode, row, text } from '@/kit/poster/elements'
import type { PosterView } from '@/kit/poster/types'
import {
  CODE_POSTER_BADGE_PNG,
  CODE_POSTER_FOOT_PNG,
  CODE_POSTER_LOGO_PNG,
  CODE_POSTER_SCAN_PNG,
} from '@/static/remote-pictures'
import type { CodeTexts } from './code-texts'
import { DANGER, INK, LINE, SCAN_HINT } from './look'
import type { PosterValues } from './values'

/**
 * The texts have already been through the company's choices. Take the code, company, mileage and
 * validity from there, because the plain values beside them still hold what the company may have
 * hidden.
 */
export type CodePoster = PosterValues & { texts: CodeTexts; help: string }

const BLUE = '#3f6cd3'
const PANEL = { radius: 24, background: INK.white, shadow: { colour: '#a9c3ff66', blur: 36 } }

/**
 * Light ink on a blue panel. The quiet ink must be a six-digit hex colour, since routePanel
 * appends "40" to it for a line of one quarter opacity.
 */
const STANDARD = {
  panel: BLUE,
  ink: { strong: INK.white, quiet: '#dfe8ff', code: '#fff003' },
  size: { code: 40, strong: 32, quiet: 26, price: 52, disc: 52 },
}
/**
 * Dark ink on a pale panel, with larger type. The type makes the compiler ask for each colour and
 * size that the standard look has.
 */
const LARGE: typeof STANDARD = {
  panel: '#f1f5fd',
  ink: { strong: INK.strong, quiet: INK.plain, code: DANGER },
  size: { code: 48, strong: 42, quiet: 32, price: 68, disc: 64 },
}
type Look = typeof STANDARD

/**
 * Built once and placed in both the standard and the compact poster, so drawing must not alter it.
 */
const scanPicture = image(CODE_POSTER_SCAN_PNG, { width: 480, height: 110 })

/**
 * The logo's column grows and so pushes the badge to the right edge.
 */
const head = row(
  { align: 'center' },
  column({ grows: true }, image(CODE_POSTER_LOGO_PNG, { width: 240, height: 48 })),
  image(CODE_POSTER_BADGE_PNG, { width: 60, height: 82 }),
)

const sheet = (...views: PosterView['views']) => column({ padding: [32, 40], gap: 28 }, head, ...views)
/**
 * Views given here directly run the full width of 810, as the compact poster's foot does; those
 * inside the sheet keep its padding.
 */
const paper = (...views: PosterView['views']) => column({ width: 810, background: INK.white }, ...views)

function place(tag: string, background: string, lines: CodeTexts['from'], { ink, size }: Look) {
  // A radius of half the width makes the box a circle: 52 wide gives a radius and a letter size of
  // 26, and the large look's 64 gives 32.
  const disc = { width: size.disc, lineHeight: size.disc, radius: size.disc / 2, size: size.disc / 2 }
  return row(
    { gap: 24 },
    text(tag, { ...disc, background, colour: INK.white, isCentred: true }),
    column(
      { grows: true, gap: 4 },
      text(lines.first, { size: size.strong, colour: ink.strong, isBold: true, maxLines: 2 }),
      text(lines.second, { size: size.quiet, colour: ink.quiet, maxLines: 2 }),
    ),
  )
}

/**
 * The dots' column is as wide as the discs of the two places, so they stand in line between them.
 * Without stops there is no label; two stops read "途径点2".
 */
function connector(stops: number, { ink, size }: Look) {
  const dot = column({ width: 4, height: 4, radius: 2, background: ink.quiet })
  // Without the cast the padding would be inferred as number[], which doesn't fit where a pair is
  // expected.
  const label = { size: 22, padding: [2, 12] as [number, number], radius: 8, background: INK.white }
  return row(
    { gap: 24, align: 'center' },
    column({ width: size.disc, gap: 8, align: 'center' }, dot, dot, dot),
    stops > 0 && text(`途径点${stops}`, { ...label, colour: INK.plain }),
  )
}

/**
 * An empty company, mileage, validity or price unit yields no text element, so the lines a company
 * hides are left out rather than drawn blank.
 */
function routePanel({ texts, price, stops, hasMoreGoods }: CodePoster, look: Look) {
  const { ink, size } = look
  const strong = { size: size.strong, colour: ink.strong, isBold: true }
  const quiet = { size: size.quiet, colour: ink.quiet }
  // Compared by identity, so the look passed in must be STANDARD itself and not a copy. Only then
  // do the stops and the "| 等" for further goods appear.
  const isStandard = look === STANDARD
  return column(
    { padding: 40, gap: 10, radius: 24, background: look.panel },
    texts.company && text(texts.company, { ...strong, maxLines: 1 }),
    text(`货源码：${texts.code}`, { size: size.code, colour: ink.code, isBold: true }),
    texts.mileage && text(texts.mileage, quiet),
    text(texts.goods + (isStandard && hasMoreGoods ? ' | 等' : ''), { ...strong, maxLines: 2 }),
    texts.validity && text(texts.validity, quiet),
    row(
      { gap: 8, align: 'baseline' },
      text(price, { ...strong, size: size.price }),
      texts.priceUnit && text(texts.priceUnit, { ...strong, size: size.quiet }),
      text('（以实际价格为准）', { ...quiet, size: size.quiet - 2, grows: true }),
    ),
    column({ padding: [10, 0] }, column({ height: 2, background: `${ink.quiet}40` })),
    place('发', '#00b42a', texts.from, look),
    connector(isStandard ? stops : 0, look),
    place('收', DANGER, texts.to, look),
  )
}

/**
 * The code under the QR picture is the printed one, so it is starred here as well when the company
 * hides it; the link is unaffected. Further views go below the hint.
 */
const codePanel = ({ link, texts }: CodePoster, { size }: Look, ...below: PosterView['views']) =>
  column(
    { ...PANEL, padding: 32, gap: 12, align: 'center' },
    qrCode(link, 320),
    text(texts.code, { size: size.strong, colour: INK.strong, isBold: true }),
    column({ width: 600, height: 2, background: LINE }),
    text(SCAN_HINT, { size: size.quiet + 2, colour: INK.plain }),
    ...below,
  )

export const standardPoster = (poster: CodePoster) =>
  paper(
    sheet(
      routePanel(poster, STANDARD),
      codePanel(poster, STANDARD, scanPicture, text(poster.help, { size: 20, colour: INK.quiet })),
    ),
  )

/**
 * Takes the same panels as the standard poster but passes no further views, so the scan picture
 * and the help text are left out.
 */
export const largePoster = (poster: CodePoster) =>
  paper(sheet(routePanel(poster, LARGE), codePanel(poster, LARGE)))

/** Tells of no goods source: the code stands for all that are bound to it. */
export const compactPoster = ({ texts, link, help }: CodePoster, title = '扫一扫，查看货源详情') =>
  paper(
    sheet(
      column(
        { ...PANEL, padding: 44, gap: 12 },
        text(`货源码：${texts.code}`, { size: 46, colour: DANGER, isBold: true }),
        text(title, { size: 32, colour: INK.strong, isBold: true, maxLines: 2 }),
        column(
          { align: 'center', gap: 20, padding: [12, 0] },
          qrCode(link, 380),
          text('打开舟衡司机端首页扫码或微信扫一扫', { size: 28, colour: INK.strong, isBold: true }),
          row(
            { width: 480, gap: 10, align: 'center' },
            column({ width: 12, height: 12, radius: 6, background: BLUE }),
            text('扫码示意图', { size: 24, colour: INK.plain }),
          ),
          scanPicture,
        ),
      ),
    ),
    column(
      { background: BLUE },
      image(CODE_POSTER_FOOT_PNG, { width: 810, height: 160 }),
      text(help, { at: { bottom: 36 }, size: 22, colour: INK.white, isBold: true }),
    ),
  )
