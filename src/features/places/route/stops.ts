import { formatFigure, metresToKm } from '@/utils/figures'
import { joined } from '@/utils/text'
import { SIDE_LETTERS, SIDE_WORDS, type Side } from '../address/address'

/** One place on a way, as a detail page tells it. */
export interface ShownStop {
  side: Side
  /** On its badge, in place of the side's letter. */
  label?: string
  title: string
  /** Behind the title. */
  tag?: string
  /** The empty ones are left out. */
  lines: string[]
}

/** 装, 装2, 卸1, 卸2: the badges of a tour. */
export function tourLabels(stops: { side: Side }[]) {
  const counts = { load: 0, unload: 0 }
  return stops.map(({ side }) => {
    const count = ++counts[side]
    return SIDE_LETTERS[side] + (side === 'unload' || count > 1 ? count : '')
  })
}

/** "装货联系人：沈琳 137…". With nobody to name, and nothing to stand for them, there is no line. */
export function contactLine(
  side: Side,
  { contact, phone }: { contact?: string; phone?: string },
  missing = '',
) {
  const who = joined(' ', contact, phone) || missing
  return who && `${SIDE_WORDS[side]}联系人：${who}`
}

/** "12.35KM"; a way of no length is one that nobody has measured. */
export const distanceText = (metres: unknown, missing = '-') =>
  formatFigure(metresToKm(metres) || undefined, { unit: 'KM', missing })
