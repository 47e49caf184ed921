/*
 * Drives usePlayback with fake timers over tracks whose points are blank, since only their number
 * matters to it. The composable reads Date.now() as well as setInterval, and the fake timers move
 * both together.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import { usePlayback } from './usePlayback'

vi.mock('@/kit/pages', () => ({ onHide: () => {} }))
beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

const track = (length: number) => Array.from({ length })

// Last index is 110. At x5 a step is 100 ms, so 1000 ms give 10; at x50 it is 10 ms, so 800 ms add
// 80. The last 250 ms are enough for the end and for the tick after it, which pauses.
test('it keeps the chosen pace, stops at the end, and then begins anew', async () => {
  const { index, speed, isPlaying, toggle } = usePlayback(shallowRef(track(111)), () => {})
  toggle()
  await vi.advanceTimersByTimeAsync(1000)
  expect(index.value).toBe(10)
  speed.value = 50
  await vi.advanceTimersByTimeAsync(800)
  expect(index.value).toBe(90)
  await vi.advanceTimersByTimeAsync(250)
  expect([index.value, isPlaying.value]).toEqual([110, false])
  toggle()
  expect([index.value, isPlaying.value]).toEqual([0, true])
})

test('another track stops it, and one of a single point doesn’t play', async () => {
  const points = shallowRef(track(50))
  const onPlay = vi.fn()
  const { index, isPlaying, toggle } = usePlayback(points, onPlay)
  toggle()
  await vi.advanceTimersByTimeAsync(500)
  points.value = track(1)
  await nextTick()
  toggle()
  expect([index.value, isPlaying.value, onPlay.mock.calls.length]).toEqual([0, false, 1])
})
