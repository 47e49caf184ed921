/*
 * Pins both sets of default times to fixed moments, which are passed in as now.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { defaultPublishShippingTimes, defaultShippingTimes } from './default-times'

// 23:15 plus half an hour rounds up to midnight, so loading moves to the next day, while unloading
// still counts 90 days from 03-05.
test.each([
  ['10:00:00', '03-05 10:30', '03-05'],
  ['10:29:59', '03-05 11:00', '03-05'],
  ['10:40:00', '03-05 11:30', '03-05'],
  ['23:15:00', '03-06 00:00', '03-06'],
])('a shipment begun at %s loads from %s', (now, start, day) => {
  expect(defaultPublishShippingTimes(dayjs(`2026-03-05 ${now}`))).toEqual({
    loadStime: `2026-${start}:00`,
    loadEtime: `2026-${day} 23:59:59`,
    unloadStime: '2026-06-03 00:00:00',
    unloadEtime: '2026-06-03 23:59:59',
  })
})

// 90 hours are 3 days and 18 hours: 06-05 10:05 becomes 06-09 04:05.
test('windows that may last for days are counted from the minute', () => {
  expect(defaultShippingTimes(dayjs('2026-06-05 10:05:30'))).toEqual({
    loadStime: '2026-06-05 11:00:00',
    loadEtime: '2026-06-09 04:05:00',
    unloadStime: '2026-09-03 10:05:00',
    unloadEtime: '2026-09-04 10:05:00',
  })
})
