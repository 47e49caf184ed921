/*
 * Drives `sharedLoad` by hand: `ask` stores each request's resolver in `answers`, so a test
 * decides when and in which order requests end, and changing `owner` plays login and logout. The
 * loads outlive a test, so each test uses a name of its own.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetLoads, sharedLoad } from './shared-load'

let owner = 'A'
let answers: ((answer: string) => void)[] = []
const ask = vi.fn(() => new Promise<string>(resolve => answers.push(resolve)))

beforeEach(() => {
  owner = 'A'
  answers = []
  ask.mockClear()
})

test('an answer serves all who ask, as long as it is good', async () => {
  vi.useFakeTimers()
  const load = sharedLoad('fresh', ask, { owner: () => owner, freshFor: 10 * 60_000 })
  const both = Promise.all([load(), load()])
  answers[0]!('first')
  expect(await both).toEqual(['first', 'first'])
  await vi.advanceTimersByTimeAsync(9 * 60_000)
  expect(await load()).toBe('first')
  // 9 minutes were within the 10, but 11 are not, so the next call asks again.
  await vi.advanceTimersByTimeAsync(2 * 60_000)
  void load()
  expect(ask).toHaveBeenCalledTimes(2)
  vi.useRealTimers()
})

test('a request from before a logout serves nobody after it, not even the same user', async () => {
  const load = sharedLoad('again', ask, { owner: () => owner, freshFor: Infinity })
  const before = load()
  // The owner ends up the same, so only the cleared entry shows that the first answer is stale.
  // `before` then takes the result of the request that `after` began.
  owner = ''
  forgetLoads()
  owner = 'A'
  const after = load()
  answers[0]!('old')
  answers[1]!('new')
  expect(await Promise.all([before, after])).toEqual(['new', 'new'])
})

test('what was taken over outlives an older request', async () => {
  const load = sharedLoad('accepted', ask, { owner: () => owner, freshFor: Infinity })
  const waiting = load()
  // Replaces the entry that the running request fills, so "old" lands where nobody looks.
  load.accept('known')
  answers[0]!('old')
  expect([await waiting, await load()]).toEqual(['known', 'known'])
})

test('who waits while the owner changes gets the new owner’s, and nothing once that one is gone', async () => {
  const load = sharedLoad('owned', ask, { owner: () => owner })
  const waiting = load()
  owner = 'B'
  answers[0]!('A’s')
  // The second resolver exists only after A's answer was turned down and the load asked again for
  // B.
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(2))
  owner = ''
  answers[1]!('B’s')
  await expect(waiting).rejects.toThrow('已退出登录')
})
