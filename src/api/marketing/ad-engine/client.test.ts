/*
 * Checks how often the engine's client tries and with which failure it ends, over a stubbed
 * `fetch` and fake timers that let pauses and timeouts pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enginePost } from './client'

const ask = enginePost<{ slot: string }, string>('/ask')
const fetch = vi.fn<typeof globalThis.fetch>()
/**
 * Rejects only when the request's signal aborts, as a timeout or a cancellation makes it do.
 */
const never: typeof globalThis.fetch = (_url, init) =>
  new Promise((_resolve, reject) => init?.signal?.addEventListener('abort', reject))

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', fetch.mockReset())
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * Catches at once, so that a rejection isn't unhandled while the timers run.
 */
const failureOf = (asked: Promise<unknown>) => asked.catch((failure: unknown) => failure)
/**
 * Builds a new response for each call, since a body can be read only once.
 */
const status = (status: number) => async () => new Response('', { status })

// The number is the count of calls: 503 and 3001 get one try and three repeats, the others end
// after one.
test.each([
  ['a broken server', status(503), 4, { code: 503, category: 'network', message: 'HTTP 503 错误' }],
  ['no network', () => Promise.reject(new TypeError('failed')), 4, { code: 3001, category: 'network' }],
  ['a wrong address', status(404), 1, { code: 404, category: 'network' }],
  [
    'a refusal',
    async () => Response.json({ errMsg: '广告位已停用' }, { status: 403 }),
    1,
    { code: 403, message: '广告位已停用' },
  ],
  ['an empty answer', status(200), 1, { code: 200, category: 'sdk' }],
  ['silence', never, 1, { code: 3002, category: 'network' }],
])('%s', async (_name, answer, tries, expected) => {
  fetch.mockImplementation(answer)
  const failure = failureOf(ask({ slot: 'a' }))
  await vi.runAllTimersAsync()
  expect(await failure).toMatchObject(expected)
  expect(fetch).toHaveBeenCalledTimes(tries)
})

test('each of three identical requests ends the one before it, which is not tried again', async () => {
  fetch.mockImplementation(never)
  const failures = []
  for (let turn = 0; turn < 3; turn++) {
    failures.push(failureOf(ask({ slot: 'a' })))
    // 100 ms is far below the timeout, so the earlier request still runs when the next one starts.
    await vi.advanceTimersByTimeAsync(100)
  }
  await vi.runAllTimersAsync()
  expect(await Promise.all(failures)).toMatchObject([{ code: 3004 }, { code: 3004 }, { code: 3002 }])
  expect(fetch).toHaveBeenCalledTimes(3)
})
