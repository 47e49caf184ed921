/*
 * Checks by numbered answers which take gets the early load and which loads anew.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { earlyLoad } from './early-load'

afterEach(() => vi.useRealTimers())

test('an early answer is taken once, by its owner, and soon', async () => {
  vi.useFakeTimers()
  let owner = 'A'
  let asked = 0
  const { begin, take } = earlyLoad(
    async () => `${owner}${++asked}`,
    () => owner,
  )

  begin()
  expect([await take(), await take()]).toEqual(['A1', 'A2'])
  begin()
  owner = 'B'
  // A3 was begun for the former owner, so it is dropped and B4 loaded.
  expect(await take()).toBe('B4')
  begin()
  vi.advanceTimersByTime(60_000)
  expect(await take()).toBe('B6')
})
