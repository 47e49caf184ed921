/*
 * Sets the clock, and where needed the time zone, to check which days a preset covers, how its
 * label and times follow the current day, and how moving one end of a period affects the other.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ANY_TIME, daysOf, labelOfPreset, moveEnd, timesOf } from './periods'

afterEach(() => {
  // Setting the system time replaces `Date` even without fake timers, so it is put back after each
  // test.
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

// "7days" counts today and goes back 6 days, while "30days" goes back 30. A month before 31 March
// is cut to 28 February, the last day there is.
test.each([
  ['7days', '2025-03-25', '2025-03-31'],
  ['30days', '2025-03-01', '2025-03-31'],
  ['1month', '2025-02-28', '2025-03-31'],
  ['thisYear', '2025-01-01', '2025-03-31'],
  ['lastYear', '2024-01-01', '2024-12-31'],
] as const)('%s is from %s to %s', (preset, start, end) => {
  vi.setSystemTime('2025-03-31T12:00+08:00')
  expect(daysOf(preset)).toEqual({ start, end })
})

// At the first moment New York still has 31 March while it is 1 April at +08:00; at the second,
// Auckland is the one ahead.
test.each([
  ['America/New_York', '2025-04-01T03:00+08:00'],
  ['Pacific/Auckland', '2025-03-31T22:00+08:00'],
])("in %s a period ends on the later of the phone's and the platform's days", (zone, now) => {
  vi.stubEnv('TZ', zone)
  vi.setSystemTime(now)
  expect(daysOf('7days')).toEqual({ start: '2025-03-26', end: '2025-04-01' })
})

test('the years on offer are the two last', () => {
  vi.setSystemTime('2031-06-01T12:00')
  expect([labelOfPreset('yearBeforeLast'), labelOfPreset('lastYear')]).toEqual(['2029年', '2030年'])
})

test('a preset moves on at midnight, and an open end stays open', () => {
  vi.setSystemTime('2025-03-31T23:59+08:00')
  expect(timesOf('30days').end).toBe('2025-03-31 23:59:59')
  vi.setSystemTime('2025-04-01T00:01+08:00')
  // The same preset, asked two minutes later, moves at both ends: 30 days before 1 April is 2
  // March.
  expect(timesOf('30days')).toEqual({ start: '2025-03-02 00:00:00', end: '2025-04-01 23:59:59' })
  expect(timesOf(ANY_TIME)).toEqual({ start: '', end: '' })
})

// With 12 months at most, a start on 2024-01-15 lies over 16 months before the end, which is
// pulled to 2025-01-15. A start after the end makes both the same day.
test.each([
  ['start', '2025-04-01', '2025-04-01', '2025-06-01'],
  ['start', '2025-07-01', '2025-07-01', '2025-07-01'],
  ['start', '2024-01-15', '2024-01-15', '2025-01-15'],
  ['end', '2025-02-01', '2025-02-01', '2025-02-01'],
  ['end', '2026-03-02', '2025-03-02', '2026-03-02'],
] as const)('the %s moved to %s takes the other end along where it must', (side, day, start, end) => {
  expect(moveEnd({ start: '2025-03-01', end: '2025-06-01' }, side, day, 12)).toEqual({ start, end })
})
