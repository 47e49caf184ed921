/*
 * Checks display names cut at 6 characters: empty, lower-case, exactly fitting and too long.
 */
import { expect, test } from 'vitest'
import { formatDisplayName } from './user-card'

test.each([
  ['', '用户9213'],
  ['owner', 'Owner'],
  ['苏州云栈建材', '苏州云栈建材'],
  ['苏州云栈建材厂', '苏州云栈建材...'],
])('"%s" shows as %s', (name, shown) => expect(formatDisplayName(name, 6)).toBe(shown))
