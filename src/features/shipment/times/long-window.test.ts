/*
 * Opens the chooser at a fixed now with various stored windows and compares both ends as shown
 * text.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { describeEnds, longWindowChoices } from './long-window'

// 10:45 and 23:59:59 are rounded down to their slots. A window that has begun keeps its end; one
// wholly past gives way to the default.
test.each([
  ['14:10', '', '', '3月5日14:30-3月5日23:30'],
  ['23:45', '', '', '3月6日00:00-3月6日23:30'],
  ['08:00', '2027-03-05 10:45:00', '2027-03-07 23:59:59', '3月5日10:30-3月7日23:30'],
  ['14:10', '2027-03-04 08:00:00', '2027-03-06 08:00:00', '3月5日14:30-3月6日08:00'],
  ['14:10', '2027-03-03 08:00:00', '2027-03-04 08:00:00', '3月5日14:30-3月5日23:30'],
])('at %s the window "%s" to "%s" opens as %s', (clock, stime, etime, shown) => {
  const choices = longWindowChoices(dayjs(`2027-03-05 ${clock}`))
  expect(describeEnds(choices.startFrom({ stime, etime }))).toBe(shown)
})
