/*
 * Checks where region names get their zero-width spaces, including a name that gets none.
 */
import { expect, test } from 'vitest'
import { breakable } from './breakable'

test.each([
  ['江苏省'],
  ['广西壮族', '自治区'],
  ['内蒙古', '自治区'],
  ['威宁彝族', '回族', '苗族', '自治县'],
  ['大兴安岭', '地区'],
  ['苏州', '工业园区'],
])('a name breaks only between its parts: %s %s', (...parts) => {
  expect(breakable(parts.join('')).split('\u200B')).toEqual(parts)
})
