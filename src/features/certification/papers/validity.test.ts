/*
 * Pins the edges of the expiry window at 15:00 on 10 March: that same day is still expiring, 10
 * April already valid.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { getValidityState } from './validity'

afterEach(() => vi.useRealTimers())

test.each([
  ['2024-03-09', 'expired'],
  ['2024-03-10', 'expiring'],
  ['2024-04-09', 'expiring'],
  ['2024-04-10', 'valid'],
  ['', 'valid'],
])('on 10 March a licence until %j is %s', (endDate, state) => {
  vi.setSystemTime(new Date(2024, 2, 10, 15))
  expect(getValidityState(endDate)).toBe(state)
})
