/*
 * Runs the polling loop on fake timers with a fetcher that answers 1, 2, 3 and so on, and checks
 * how often it asked and which reasons `onStop` was given.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePolling } from './usePolling'

const fetcher = vi.fn<() => Promise<number>>()
const onStop = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  // Must come before the fetcher is set up, as it drops the implementations and calls left by the
  // test before.
  vi.resetAllMocks()
  vi.spyOn(console, 'error').mockReturnValue()
  let answers = 0
  fetcher.mockImplementation(async () => ++answers)
})

const after = (ms: number) => vi.advanceTimersByTimeAsync(ms)

test('asks until the answer is there; failures are tried again and don’t count', async () => {
  fetcher.mockRejectedValueOnce(new Error('offline'))
  const polling = usePolling(fetcher, { immediate: false, stopCondition: answer => answer === 2, onStop })
  polling.start()
  // Ignored, since polling is already on; a second loop would double the calls.
  polling.start()
  await after(999)
  expect(fetcher).not.toHaveBeenCalled()
  await after(10_000)
  // The first poll fails, the next two answer 1 and 2: three calls, but a count of 2.
  expect(fetcher).toHaveBeenCalledTimes(3)
  expect([polling.count.value, polling.result.value, polling.error.value]).toEqual([2, 2, undefined])
  expect(onStop.mock.calls).toEqual([['condition']])
})

test('gives up after so many answers', async () => {
  usePolling(fetcher, { maxCount: 3, onStop }).start()
  await after(10_000)
  expect(fetcher).toHaveBeenCalledTimes(3)
  expect(onStop.mock.calls).toEqual([['maxCount']])
})

test('one loop runs, also when it was stopped and started again while an answer was on its way', async () => {
  fetcher.mockImplementation(() => new Promise(resolve => setTimeout(resolve, 500, 1)))
  const scope = effectScope()
  const polling = scope.run(() => usePolling(fetcher, { onStop }))!
  polling.start()
  await after(100)
  polling.stop()
  polling.start()
  await after(6000)
  // The first loop asks once at 0 ms. The second asks at 100 and then every 1500 ms (500 for the
  // answer, 1000 of pause): 1600, 3100, 4600 and 6100, so 1 + 5 = 6.
  expect(fetcher).toHaveBeenCalledTimes(6)
  scope.stop()
  await after(6000)
  expect(fetcher).toHaveBeenCalledTimes(6)
  expect(onStop.mock.calls).toEqual([['manual'], ['unmount']])
})
