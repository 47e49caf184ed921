/*
 * Checks which slots can be chosen and which times are refused, on a day whose clock stands at
 * 10:10. The choices and the complaints are computed separately, so the tests hold both to the
 * same limits. With half an hour's notice, rounded up, the earliest reservable slot is 11:00.
 */
import dayjs from 'dayjs'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { deadlineChoices, deadlineComplaint } from './deadline'
import { hasSelectableHalfHourSlot } from './half-hours'
import { validateReservedPriceChangeTime, validateReservedPublishTime } from './reserved-times'

const TODAY = '2026-03-05'
const at = (clock: string) => dayjs(`${TODAY} ${clock}`)
const UNTIL_SIX = { validEnd: +at('18:00'), after: 0, isReserved: false }

beforeEach(() => void vi.setSystemTime(+at('10:10')))
afterEach(() => void vi.useRealTimers())

// The first rule that fails decides: 10:59 is off the slots as well but is reported as too early,
// and the June time is past the validity end as well but is reported as beyond three months.
test.each([
  ['', null],
  ['soon', '预约发布时间格式有误'],
  ['260305 105900', '预约发布时间须晚于当前时间'],
  ['260305 110000', null],
  ['260305 111500', '预约发布时间须为整点或半点'],
  ['260305 180000', '预约发布时间须早于货源有效期'],
  ['260605 103000', '预约发布时间不能超过三个月'],
])('publishing at "%s": %s', (resvPublishTimeRaw, complaint) => {
  expect(validateReservedPublishTime({ resvPublishTimeRaw, goodsValidEndTimestamp: +at('18:00') })).toBe(
    complaint,
  )
})

// Loading that ends at 12:00 rules out 12:00 itself.
test('goods without an invoice end with their loading; a price change has its own name', () => {
  const validity = { isNoInvoice: true, loadEtimeRaw: `${TODAY} 12:00:00` }
  expect(validateReservedPublishTime({ resvPublishTimeRaw: '260305 120000', ...validity })).toContain(
    '最晚装货时间',
  )
  expect(validateReservedPriceChangeTime({ resvEffTimeRaw: '260305 103000' })).toBe(
    '预约改价时间须晚于当前时间',
  )
})

// A deadline may start at 10:30 and include 18:00; a reservation needs notice and stops one slot
// short. A lower limit of 12:00 excludes 12:00.
test.each([
  [{}, '10:30', '18:00'],
  [{ isReserved: true }, '11:00', '17:30'],
  [{ after: +at('12:00') }, '12:30', '18:00'],
])('with %o the slots run from %s to %s', (limits, first, last) => {
  const clocks = deadlineChoices({ ...UNTIL_SIX, ...limits }).clocksOn(TODAY)
  expect([clocks[0], clocks.at(-1)]).toEqual([first, last])
})

// The stored noon has passed, so it is moved up to the first slot, midnight.
test('late at night the choice begins tomorrow, also when an earlier time is stored', () => {
  const choices = deadlineChoices({ ...UNTIL_SIX, validEnd: 0 }, at('23:45'))
  expect(choices.startFrom('260305 120000').format('MM-DD HH:mm')).toBe('03-06 00:00')
})

test('a deadline may be the end of the goods source, a reserved time may not', () => {
  expect(deadlineComplaint(at('18:00'), UNTIL_SIX, 'late')).toBeUndefined()
  expect(deadlineComplaint(at('18:00'), { ...UNTIL_SIX, isReserved: true }, 'late')).toBe('late')
  // The last slot before 10:50 is 10:30, earlier than 11:00. Below, with now at 10:00, the
  // earliest and the last slot are both 10:30.
  expect(hasSelectableHalfHourSlot(+at('10:50'))).toBe(false)
  expect(hasSelectableHalfHourSlot(+at('10:40'), at('10:00'))).toBe(true)
})
