/*
 * Pins down the rounding of distances and the wording of time ranges.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { formatTimeRangeLabel, mileageToKm } from './share-texts'

test('metres are rounded as decimals', () => {
  // As a binary number 1.005 lies just below itself, so plain rounding would give 1.00.
  expect([12345, '1005', '', undefined].map(meters => mileageToKm(meters))).toEqual(['12.35', '1.01', '', ''])
})

test.each([
  ['2026-03-01 22:00', '2026-03-02 06:00', '今天 22:00 - 明天 06:00'],
  ['2026-03-05 08:00', '2026-03-05 10:00', '2026-03-05 08:00-10:00'],
  ['2026-03-05 08:00', undefined, ''],
])('%s to %s reads "%s"', (start, end, label) => {
  // The labels depend on the current day, so the clock is fixed for each case.
  vi.setSystemTime('2026-03-01T12:00')
  onTestFinished(() => void vi.useRealTimers())
  expect(formatTimeRangeLabel(start, end)).toBe(label)
})
