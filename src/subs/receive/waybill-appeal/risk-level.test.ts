/*
 * Checks that levels are compared as numbers, where 200 beats 90, and that unreadable ones are
 * left out.
 */
import { expect, test } from 'vitest'
import { highestRiskLevel } from './risk-level'

test.each([
  [['1', '3', 'x'], '3'],
  [['90', '200'], '200'],
  [[null, '', undefined], undefined],
  [[], undefined],
])('the highest of the levels %j is %s', (levels, highest) => {
  expect(highestRiskLevel(levels.map(level => ({ riskLevel: level as string })))).toBe(highest)
})
