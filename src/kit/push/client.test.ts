/*
 * Runs `listenToPush` on fake timers and a fake `EventSource` that records each stream opened, so
 * a test can fail the newest one and count the tries.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { listenToPush } from './client'

class Stream extends EventTarget {
  static opened: Stream[] = []
  readyState = 1
  constructor() {
    super()
    Stream.opened.push(this)
  }
  close() {
    this.readyState = 2
  }
}

const fail = () => Stream.opened.at(-1)!.dispatchEvent(new Event('error'))
const opened = () => Stream.opened.length

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('EventSource', Stream)
})
afterEach(() => vi.useRealTimers())

test('a lost connection is tried again, ever more slowly, and at once when the network is back', () => {
  listenToPush('/push', 'phone', () => {})
  fail()
  vi.advanceTimersByTime(2000)
  expect(opened()).toBe(2)
  // No stream has reported "open", so the pause isn't reset: this one lasts 4000 ms.
  fail()
  vi.advanceTimersByTime(2000)
  expect(opened()).toBe(2)
  vi.advanceTimersByTime(2000)
  expect(opened()).toBe(3)

  fail()
  window.dispatchEvent(new Event('online'))
  expect(opened()).toBe(4)
  // Connecting cleared the 8000 ms timer that the third failure set; otherwise a fifth stream
  // would open here.
  vi.advanceTimersByTime(60_000)
  expect(opened()).toBe(4)
  expect(Stream.opened.filter(({ readyState }) => readyState === 1)).toHaveLength(1)
})
