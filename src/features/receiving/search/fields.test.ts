/*
 * Tests the search fields together with the filter table: what is sent, what counts as a choice,
 * and how saved settings change the form.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { blankOf, countOf, requestOf } from '@/components/filter/table'
import { mergeSearchFieldSettings, searchFormOf } from './fields'

const { fields } = searchFormOf('exception', 'all')
afterEach(() => vi.useRealTimers())

test('an untouched form still ends today after midnight', () => {
  vi.setSystemTime('2025-03-05T23:50+08:00')
  const values = blankOf(fields)
  // The values were made on 5 March, but the request is made on the 6th, so the period has to be
  // worked out on asking.
  vi.setSystemTime('2025-03-06T00:10+08:00')
  expect(requestOf(fields, values)).toMatchObject({
    waybillCreateDateStart: '2024-03-06 00:00:00',
    waybillCreateDateEnd: '2025-03-06 23:59:59',
    zcsjStart: '',
  })
  expect(countOf(fields, values)).toBe(0)
})

test('each code is sent in its own type, and 0 is a choice too', () => {
  const values = { ...blankOf(fields), receiptFlag: '0', prbWaybillFlag: '0', bizStatus: '0' }
  expect(requestOf(fields, values)).toMatchObject({
    receiptFlag: 0,
    prbWaybillFlag: '0',
    recvStatusList: ['0'],
    batchPayFlag: '',
  })
  // The three codes set above; the untouched creation period doesn't count.
  expect(countOf(fields, values)).toBe(3)
})

test('settings order and hide fields, but not the fixed one; new fields follow', () => {
  const merged = mergeSearchFieldSettings(fields, [
    { key: 'gone', visible: true, order: 1 },
    { key: 'waybillCreateDate', visible: false, order: 3 },
    { key: 'goodsName', visible: false, order: 2 },
  ])
  // goodsName has order 2 and waybillCreateDate 3; 'gone' matches no field and drops out. The rest
  // follow in the form's own order.
  expect(merged.slice(0, 4).map(({ key, visible }) => `${key} ${visible}`)).toEqual([
    'goodsName false',
    'waybillCreateDate true',
    'busNumber true',
    'waybillAlias true',
  ])
})
