/*
 * Runs the two checks on shipping times against tables of short windows such as "08-12". `times`
 * spells each pair out as the four fields that both checks take. The first table expects one
 * complaint or undefined, the second the joined text of the notices.
 */
import { expect, test } from 'vitest'
import { checkShippingTimeConflicts } from './conflicts'
import { validateShippingTimeSelection } from './window-order'

/** Of two windows such as "08-12", in hours of one day. */
function times(load: string, unload: string) {
  // An empty window becomes two empty strings, so both its fields are there but unset.
  const read = (hours: string) =>
    hours ? hours.split('-').map(hour => `2026-12-20 ${hour}:00:00`) : ['', '']
  const [loadStime, loadEtime] = read(load)
  const [unloadStime, unloadEtime] = read(unload)
  return { loadStime, loadEtime, unloadStime, unloadEtime }
}

test.each([
  ['load', '08-12', '', undefined],
  ['load', '', '13-18', '请选择装货时间'],
  ['load', '08-08', '', '装货最早时间和最晚时间不能相同'],
  ['load', '13-14', '13-18', '最早装货时间应该早于最早卸货时间'],
  ['load', '08-18', '13-18', '最晚装货时间应该早于最晚卸货时间'],
  ['unload', '', '13-18', '请先选择装货时间'],
  ['unload', '08-12', '08-18', '最早卸货时间应该大于最早装货时间'],
  ['unload', '08-12', '09-12', '最晚卸货时间应该大于最晚装货时间'],
  ['unload', '08-12', '09-13', undefined],
] as const)('choosing to %s with "%s" and "%s": %s', (side, load, unload, complaint) => {
  expect(validateShippingTimeSelection(side, times(load, unload))).toBe(complaint)
})

// The mileage is in metres: 100 km at 80 km/h takes 1.25 h, more than the hour from 10 to 11,
// while 80 km takes just that hour and passes. Opening hours may run past midnight: 21-23 fits
// 20:00 - 06:00, 05-07 ends too late.
test.each([
  ['08-09', '06-07', { transportMileage: '100000' }, '最晚卸货时间不能小于最早装货时间'],
  ['08-10', '11-12', { transportMileage: '100000' }, '按照车辆平均时速80km,您填写的装卸货时间间隔较短'],
  ['08-10', '11-12', { transportMileage: '80000' }, ''],
  ['08-10', '10-12', { transportMileage: '100000' }, ''],
  [
    '07-10',
    '',
    { loadStartTime: '08:00', loadEndTime: '18:00' },
    '时间选择和营业时间有冲突！营业时间：08:00 - 18:00',
  ],
  ['08-18', '', { loadStartTime: '2020-01-01 08:00:00', loadEndTime: '2020-01-01 18:00:00' }, ''],
  ['', '21-23', { unloadStartTime: '20:00', unloadEndTime: '06:00' }, ''],
  [
    '',
    '05-07',
    { unloadStartTime: '20:00', unloadEndTime: '06:00' },
    '时间选择和卸货点营业时间有冲突！营业时间：20:00 - 06:00',
  ],
])('"%s" and "%s" with %o: %s', (load, unload, rest, message) => {
  const notices = checkShippingTimeConflicts({ ...times(load, unload), ...rest })
  // No notices join to '', and a second one would add a comma and fail the row.
  expect(notices.map(notice => notice.message).join()).toBe(message)
})
