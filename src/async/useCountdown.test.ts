/*
 * Checks both what `start` resolves to and what `left` shows, under fake timers. An effect scope
 * plays the page in the first test; the second runs without one.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCountdown } from './useCountdown'

test('tells how it ended: over, begun anew, or left with its page', async () => {
  vi.useFakeTimers()
  const page = effectScope()
  const countdown = page.run(() => useCountdown(3))!
  const first = countdown.start()
  await vi.advanceTimersByTimeAsync(2000)
  expect(countdown.left).toBe(1)

  const second = countdown.start()
  // Starting anew first ends the old run with false, then sets `left` back to 3.
  expect([await first, countdown.left]).toEqual([false, 3])
  await vi.advanceTimersByTimeAsync(3000)
  expect([await second, countdown.left]).toEqual([true, 0])

  const last = countdown.start()
  page.stop()
  expect([await last, countdown.left]).toEqual([false, 0])
  expect(vi.getTimerCount()).toBe(0)
})

test('goes on while the phone holds the page still', async () => {
  vi.useFakeTimers()
  const countdown = useCountdown(60)
  const ending = countdown.start()
  // Moves the clock without firing ticks: 29 s here and 1 s below leave 30 of 60.
  vi.setSystemTime(Date.now() + 29_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect(countdown.left).toBe(30)

  // Far past the deadline, `left` stops at 0 instead of going negative.
  vi.setSystemTime(Date.now() + 90_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect([await ending, countdown.left]).toEqual([true, 0])
})
