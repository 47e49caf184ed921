/*
 * Pairs each tab's grey outline with the full icon for its chosen state. Both paths are written
 * out, not derived from each other: `zhangdan` belongs to `adingdan`, and `yundan` to `ayudnan`.
 */
import { icon } from '../icons'
import { colour } from '../look'
import type { Rule } from './rule'

const { brand, grey } = colour

/** Tab bars: grey outlines, the chosen tab full and in the brand's colour. */
export const tabs: Rule[] = [
  ['tabicon/fahuo', icon('send', grey)],
  ['tabicon/afahuo', icon('send-filled', brand)],
  ['tabicon/zhangdan', icon('clipboard-list', grey)],
  ['tabicon/adingdan', icon('clipboard-list-filled', brand)],
  ['tabicon/yundan', icon('truck', grey)],
  ['tabicon/ayudnan', icon('truck-filled', brand)],
  ['tabicon/shouhuo', icon('archive', grey)],
  ['tabicon/ashouhuo', icon('archive-filled', brand)],
  ['tabicon/wode', icon('user', grey)],
  ['tabicon/awode', icon('user-filled', brand)],
]
