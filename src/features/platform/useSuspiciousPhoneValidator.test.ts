/*
 * Tries equal, rising and falling runs: 13970200000 ends in five zeros, while ten equal digits are
 * too few to judge.
 */
import { expect, test } from 'vitest'
import { isSuspiciousPhone } from './useSuspiciousPhoneValidator'

test.each([
  ['13800138000', 5, false],
  ['13800138000', 3, true],
  ['13970200000', 5, true],
  ['139 1234 5072', 5, true],
  ['13598765021', 5, true],
  ['13578901246', 5, false],
  ['1111111111', 5, false],
])('%s with runs of %i: %s', (phone, run, expected) => {
  expect(isSuspiciousPhone(phone, run)).toBe(expected)
})
