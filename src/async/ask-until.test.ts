/*
 * Runs askUntil on a faked clock and checks both its result and the moments at which it asked.
 */
import { expect, test, vi } from 'vitest'
import { askUntil } from './ask-until'

test.each([
  ['until there is an answer', {}, [0, '', 'yes', 'no'], 'yes', [0, 1100, 2200]],
  ['so many times', { times: 2 }, [0, '', 'yes'], '', [0, 1100]],
  ['while there is time', { patience: 1500 }, [], undefined, [0, 1100]],
  ['while somebody waits', { isWanted: () => performance.now() < 2000 }, [0, ''], '', [0, 1100]],
])('asks %s', async (_name, asking, answers, result, times) => {
  vi.useFakeTimers()
  const asked: number[] = []
  const answer = askUntil(() => {
    asked.push(performance.now())
    // Each answer takes 100 ms and the default pause is 1000, so questions start at 0, 1100 and
    // 2200.
    return new Promise(resolve => setTimeout(resolve, 100, answers.shift()))
  }, asking)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await answer).toBe(result)
  expect(asked).toEqual(times)
})
