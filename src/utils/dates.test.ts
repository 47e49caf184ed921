/*
 * Pins how loosely written dates are normalised, turned into timestamps and formatted, and when
 * China's day changes.
 */
import { expect, test, vi } from 'vitest'
import { formatDate, normalizeDateText, platformToday, toTimestamp } from './dates'

test.each([
  ['20240105', '2024-01-05'],
  [' 2020年1月5日 ', '2020-01-05'],
  ['2020.01.05-2030.01.05', '2020-01-05'],
  ['长期', '长期'],
  ['  ', undefined],
  [null, undefined],
])('the recognised date %j becomes %j', (text, date) => {
  expect(normalizeDateText(text)).toBe(date)
})

/**
 * Texts without a zone are read in local time, so the expected value is built locally too.
 */
const midnight = new Date(2024, 0, 5).getTime()

// Ten digits count as seconds, thirteen as milliseconds, and the number 12 as milliseconds.
// "20240230" gives 0 because strict parsing refuses 30 February.
test.each([
  ['1704384000', 1704384000000],
  ['1704384000123', 1704384000123],
  ['20240105', midnight],
  ['2024-1-5', midnight],
  ['2024/01/05 08:03:09', new Date(2024, 0, 5, 8, 3, 9).getTime()],
  ['2024-01-05T00:00:00Z', Date.UTC(2024, 0, 5)],
  ['240105 000000', midnight],
  [1704384000, 1704384000000],
  [12, 12],
  ['长期', 0],
  ['20240230', 0],
  ['', 0],
  [undefined, 0],
])('%j is the time %j', (value, time) => {
  expect(toTimestamp(value)).toBe(time)
})

test.each([
  ['2024/1/5 08:03:09', undefined, '2024-01-05 08:03:09'],
  ['2024-01-05 18:03:09', 'YY/M/D HH:m', '24/1/5 18:3'],
  [new Date(2024, 11, 31), 'MM.DD', '12.31'],
  ['长期', undefined, ''],
  [0, undefined, ''],
  [undefined, undefined, ''],
])('%j in the pattern %j is %j', (value, pattern, text) => {
  expect(formatDate(value, pattern)).toBe(text)
})

test('the platform’s day begins at midnight in China', () => {
  const dayAt = (time: string) => (vi.setSystemTime(time), platformToday())
  // Eight hours on, 15:59:59Z is 23:59:59 of the same day; a second later the next day begins.
  expect([dayAt('2026-03-01T15:59:59Z'), dayAt('2026-03-01T16:00:00Z')]).toEqual(['2026-03-01', '2026-03-02'])
  vi.useRealTimers()
})
