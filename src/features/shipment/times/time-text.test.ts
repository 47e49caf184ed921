/*
 * Holds the readers and writers of times to one another: many spellings of a moment must give the
 * same text, and unreadable ones an empty text or 0.
 */
import { expect, test } from 'vitest'
import { formatDate, toTimestamp } from '@/utils/dates'
import { formatShippingTimeRange, toCompactDateTime, toWindow } from './time-text'

/**
 * Months count from 0 here, so 11 is December.
 */
const MOMENT = new Date(2026, 11, 20, 8, 30).getTime()

test.each([
  '261220 083000',
  '261220083000',
  ' 2026-12-20 08:30:00',
  '2026/12/20 08:30',
  MOMENT,
  MOMENT / 1000,
])('%s is the same moment', time =>
  expect([toCompactDateTime(time), formatDate(time)]).toEqual(['261220 083000', '2026-12-20 08:30:00']),
)

// The last one has a month 13, which must not roll over into the next year.
test.each(['', undefined, '明天', '261320 083000'])('%s is no time', time => {
  expect([formatDate(time), toTimestamp(time)]).toEqual(['', 0])
})

// Both midnight of the next day and 23:59:59 read as 24:00.
test.each([
  ['2026-12-20 08:00:00', '2026-12-20 12:00:00', '12月20日08:00-12:00 装货'],
  ['2026-12-20 08:00:00', '2026-12-21 00:00:00', '12月20日08:00-24:00 装货'],
  ['260105 080000', '260105 235959', '01月05日08:00-24:00 装货'],
  ['2026-12-20 08:00:00', '', ''],
])('from %s to %s reads "%s"', (stime, etime, text) => {
  expect(formatShippingTimeRange({ stime, etime }, 'load')).toBe(text)
})

test('24:00 is sent as the last second of its day', () => {
  expect(toWindow({ day: '2026-12-20', start: '18:00', end: '24:00' }).etime).toBe('2026-12-20 23:59:59')
})
