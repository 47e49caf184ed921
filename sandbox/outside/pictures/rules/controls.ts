/*
 * Gives small icons inside pages their shape and colour. They come last in `index.ts`, so a path
 * that fits any earlier rule never gets here.
 */
import { icon } from '../icons'
import { colour } from '../look'
import type { Rule } from './rule'

const { brand, green, grey, text } = colour

/** Small icons inside pages: ways to go, fields, actions, hints. */
export const controls: Rule[] = [
  ['settings/arrow', icon('chevron-right', grey)],
  ['(icon-)?arrow-right-fill', icon('caret-right-filled', grey)],
  ['user-edit', icon('edit', text)],
  ['checkbox-circle-line', icon('circle-check', green)],
  ['authtip-l', icon('shield-check-filled', brand)],
  ['authtip-r', icon('chevron-right', brand)],
  ['common/mes-icon', icon('message-dots', brand)],
]
