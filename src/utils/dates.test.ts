import { expect, test, vi } from 'vitest'
import { formatDateTime, formatDateYmd, normalizeDateText, parseDateToTimestamp, toTimestamp } from './dates'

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

const midnight = new Date(2024, 0, 5).getTime()

test.each([
  ['1704384000', 1704384000000],
  ['1704384000123', 1704384000123],
  ['20240105', midnight],
  ['2024-1-5', midnight],
  ['2024/01/05 08:03:09', new Date(2024, 0, 5, 8, 3, 9).getTime()],
  ['2024-01-05T00:00:00Z', Date.UTC(2024, 0, 5)],
  [12, 12],
  ['', 0],
  [undefined, 0],
])('%j is the time %j', (value, time) => {
  expect(parseDateToTimestamp(value)).toBe(time)
  expect(toTimestamp(value)).toBe(time)
})

test('what is no date is told apart from an empty value', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect([parseDateToTimestamp('长期'), parseDateToTimestamp('20240230')]).toEqual([0, 0])
  expect(warn).toHaveBeenCalledWith('无法解析日期格式: ', '长期')
  expect(toTimestamp('长期')).toBeNaN()
  expect([formatDateYmd('长期'), formatDateYmd(0), formatDateYmd(midnight)]).toEqual(['', '', '2024-01-05'])
})

test.each([
  ['2024-01-05 08:03:09', undefined, '2024-01-05 08:03:09'],
  ['2024-01-05 18:03:09', 'yy/M/d hh:m q', '24/1/5 18:3 1'],
  [new Date(2024, 11, 31, 0, 0, 0, 7), 'q S SSS', '4 7 007'],
  ['长期', undefined, ''],
])('%j in the pattern %j is %j', (value, pattern, text) => {
  expect(formatDateTime(value, pattern)).toBe(text)
})
