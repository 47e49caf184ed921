/*
 * Calls each named converter on one value and compares with toBe, which takes NaN as equal to NaN,
 * so that row works too.
 */
import { expect, test } from 'vitest'
import { UnitConverter } from './units'

test.each([
  ['weightForDisplay', 1234, 1.234],
  ['weightForBackend', 1.005, 1005],
  ['lengthForDisplay', 1005, 1.01],
  ['distanceForBackend', NaN, NaN],
  ['truncateTon4', -1.23456, '1.2345'],
  ['truncateTon4', 30.57 - 30.01, '0.56'],
  ['truncateTon4', 0.00001, ''],
] as const)('%s of %d is %o', (name, value, result) => expect(UnitConverter[name](value)).toBe(result))
