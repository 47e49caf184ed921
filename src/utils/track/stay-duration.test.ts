/*
 * Drives the stay tracker with a clock set by hand, and checks the rounding, the order of events
 * and that a hide without a show reports nothing.
 */
import { expect, it, vi } from 'vitest'
import { createStayDurationTracker } from './stay-duration'

it('tells how long a page was looked at, once per show', () => {
  let time = 0
  const track = vi.fn()
  const account = { page_name: '首页', shipper_id: '7' }
  const stay = createStayDurationTracker({
    track,
    pageLabel: 'home',
    getAccountProperties: () => account,
    now: () => time,
  })
  const secondsAfter = (duration: number) => {
    stay.show()
    time += duration
    stay.hide()
    return (track.mock.lastCall![1] as { stay_duration: number }).stay_duration
  }

  expect(stay.hide()).toBe(false)
  expect(track).not.toHaveBeenCalled()

  // 1.499 s rounds to 1 and 1.5 s to 2; a clock that runs backwards gives 0, not -5.
  expect([1499, 1500, -5000].map(secondsAfter)).toEqual([1, 2, 0])
  // The last hide cleared the start time, so another one has nothing to measure.
  expect(stay.hide()).toBe(false)
  expect(track.mock.calls.slice(0, 2)).toEqual([
    ['home', account],
    ['cargo_stay_duration', { stay_duration: 1, page_label: '首页', ...account }],
  ])
})
