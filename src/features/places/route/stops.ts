import { SIDE_LETTERS, type Side } from '../address/address'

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
