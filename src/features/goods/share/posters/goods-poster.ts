/*
 * Lays out the poster of a single goods source: a panel with title, route, goods, vehicle and
 * price, and the QR code beneath it. It returns a tree of elements that the caller draws. The
 * title comes in separately because the caller may have shortened the publisher's name, so the
 * name in the values must not be printed here.
 */
import dayjs from 'dayjs'
import { column, image, qrCode, row, text } from '@/kit/poster/elements'
import type { Fill } from '@/kit/poster/types'
import {
  SHARE_CARGO_OWNER_ICON_PNG,
  SHARE_CREDIT_MARK_ICON_PNG,
  SHARE_POSTER_PAINTER_COMPASS_ICON_PNG,
  SHARE_POSTER_PAINTER_LOGO_PNG,
} from '@/static/bundled-pictures'
import { mileageToKm } from '../share-texts'
import { BRAND, INK, SCAN_HINT } from './look'
import type { Place, PosterValues } from './values'

// prettier-ignore
const SUNRISE: Fill = { to: 'bottom', stops: [[0, '#f8934c'], [0.42, '#ffedbb'], [0.6, '#f5f6f9']] }
// prettier-ignore
const PEACH: Fill = { to: 'right', stops: [[0, '#fdf5f0'], [1, '#fedfd2']] }

/**
 * The third of May reads "05月03日" in the current year and has the year in front in any other. A
 * time that dayjs can't read gives false, which route turns into an empty text.
 */
function dayOf(time: string) {
  const day = dayjs(time)
  return day.isValid() && day.format(day.isSame(dayjs(), 'year') ? 'MM月DD日' : 'YYYY年MM月DD日')
}

/**
 * A place without a name shows "-", while the full address is printed as it comes, even when
 * empty.
 */
const place = (tag: string, background: string, { name, full }: Place) =>
  row(
    { gap: 16 },
    column(
      { padding: [6, 0] },
      text(tag, {
        width: 44,
        lineHeight: 44,
        size: 26,
        colour: INK.white,
        isCentred: true,
        background,
        radius: 8,
      }),
    ),
    column(
      { grows: true, gap: 4 },
      text(name || '-', { size: 40, colour: INK.strong, isBold: true }),
      text(full, { size: 28, colour: INK.plain }),
    ),
  )

/**
 * Zero metres count as unknown and read "-". Otherwise mileageToKm converts them, as on the chat
 * card, and not the rounding up that the goods code's poster uses. The mileage grows, which moves
 * the date to the right.
 */
function route({ metres, validUntil, from, to }: PosterValues) {
  const small = { size: 26, colour: INK.plain }
  return column(
    { padding: 24, gap: 20, radius: 16, background: PEACH },
    row(
      { gap: 8, align: 'center' },
      image(SHARE_POSTER_PAINTER_COMPASS_ICON_PNG, { width: 28, height: 28 }),
      text(`预估里程: ${metres ? mileageToKm(metres) : '-'}KM`, { ...small, grows: true }),
      text(dayOf(validUntil) || '', small),
    ),
    column({ height: 2, background: 'rgb(251 172 163 / 50%)' }),
    place('装', BRAND, from),
    place('卸', INK.strong, to),
  )
}

/**
 * For a bargained price the text is a word and not an amount, so it is set smaller and has no
 * unit. An amount is followed by "元/吨", or by "元" alone if the unit is unknown.
 */
const priceLine = ({ price, isBargained, unit }: PosterValues) =>
  row(
    { gap: 10, align: 'baseline' },
    text(price, { size: isBargained ? 44 : 56, colour: BRAND, isBold: true }),
    !isBargained && text(unit ? `元/${unit}` : '元', { size: 32, colour: INK.strong, isBold: true }),
    text('(以实际价格为准)', { size: 26, colour: INK.quiet }),
  )

/**
 * The icon's lid is 68 plus twice 6, so 80 wide, and hides about 4% of a QR code of 400. Error
 * correction has to make up for what is covered, so a bigger icon can make the code unreadable.
 */
const code = (link: string) =>
  column(
    { align: 'center', gap: 24, padding: [8, 0] },
    column(
      { padding: 16, radius: 24, background: INK.white },
      qrCode(link, 400),
      column(
        { at: {}, padding: 6, radius: 20, background: INK.white },
        image(SHARE_CARGO_OWNER_ICON_PNG, { width: 68, height: 68 }),
      ),
    ),
    text(SCAN_HINT, { size: 32, colour: INK.strong, isBold: true }),
  )

/** The poster of one goods source. */
export function goodsPoster(values: PosterValues, { title, packName }: { title: string; packName: string }) {
  const { goodsName, total, unit, vehicle } = values
  // A total of 30 with the unit 吨 reads "30吨", and "30" without a unit. Empty parts drop out
  // together with their separator.
  const goods = [goodsName || '-', packName, total && total + unit].filter(Boolean).join(' | ')
  const strong = { size: 32, colour: INK.strong, isBold: true }
  return column(
    { width: 780, padding: [40, 36], gap: 32, background: SUNRISE },
    image(SHARE_POSTER_PAINTER_LOGO_PNG, { width: 228, height: 60 }),
    column(
      { padding: 28, gap: 16, radius: 24, background: INK.white, shadow: { colour: '#b85a0033', blur: 24 } },
      text(title, { ...strong, width: 560 }),
      route(values),
      text(goods, strong),
      vehicle && text(vehicle, { size: 30, colour: INK.plain }),
      priceLine(values),
      image(SHARE_CREDIT_MARK_ICON_PNG, { width: 88, height: 100, at: { top: -24, right: 20 } }),
    ),
    code(values.link),
  )
}
