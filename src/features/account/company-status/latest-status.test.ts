/*
 * Exercises the status store against a mocked platform and a fake clock: how often it asks, how
 * long callers wait, which of two answers wins and whose status is shown. Every test starts logged
 * in as account 1 with an approved letter as the default answer, and then overrides the answers it
 * needs.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getUserInfo } from '@/api/account/account'
import { queryLatestStatus, type LatestStatus } from '@/api/account/account-status'
import { forgetLoads } from '@/async/shared-load'
import { useLatestStatusStore } from './latest-status'
import { switchSession } from '@/store/session'

vi.mock('@/api/account/account-status', () => ({ queryLatestStatus: vi.fn() }))
vi.mock('@/api/account/account', async actual => ({
  ...(await actual<object>()),
  getUserInfo: vi.fn(),
  findPlfUser: async () => ({}),
}))
vi.mock('@/api/platform/messages', () => ({ countUnreadMessages: async () => 0 }))

const answer = (model: LatestStatus | null) => ({ succeed: true, model })
async function logInAs(userBaseId: string) {
  vi.mocked(getUserInfo).mockResolvedValue({
    mtUserDTO: { userBaseId, loginId: userBaseId, accountType: 20 },
  })
  await switchSession({ token: `t${userBaseId}` })
}

beforeEach(async () => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  forgetLoads()
  // The reset also drops call counts and leftover answers of earlier tests, so the counts below
  // start at zero.
  vi.mocked(queryLatestStatus)
    .mockReset()
    .mockResolvedValue(answer({ authorizeStatus: '3' }))
  // No persistence plugin is installed on this Pinia, so no status is carried over from an earlier
  // test.
  setActivePinia(createPinia())
  await logInAs('1')
})
afterEach(() => vi.useRealTimers())

test('asks at most every 30 seconds unless forced, and again at once after a failure', async () => {
  const { queryLatestStatusInfo: ask } = useLatestStatusStore()
  vi.mocked(queryLatestStatus).mockRejectedValueOnce(new Error('network'))
  expect(await ask()).toBeUndefined()
  // The failed request was the first. These three share the second, even the forced one, and the
  // plain call after them is served from that fresh answer.
  await Promise.all([ask(), ask(), ask(true)])
  await ask()
  expect(queryLatestStatus).toHaveBeenCalledTimes(2)
  await ask(true)
  expect(queryLatestStatus).toHaveBeenCalledTimes(3)
  // One millisecond past the 30 seconds for which an answer stays fresh.
  await vi.advanceTimersByTimeAsync(30_001)
  await ask()
  expect(queryLatestStatus).toHaveBeenCalledTimes(4)
})

test('nobody waits longer than ten seconds, and a late answer still counts', async () => {
  const store = useLatestStatusStore()
  await store.queryLatestStatusInfo()
  vi.mocked(queryLatestStatus).mockImplementation(
    () => new Promise(resolve => setTimeout(resolve, 12_000, answer({ authorizeStatus: '2' }))),
  )
  // The wait ends at 10 s but the request isn't aborted: its answer arrives at 12 s and is still
  // stored, replacing the '3' known until then.
  const asked = store.queryLatestStatusInfo(true)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await asked).toBeUndefined()
  expect(store.queryLatestStatusModel).toEqual({ authorizeStatus: '3' })
  await vi.advanceTimersByTimeAsync(2000)
  expect(store.queryLatestStatusModel).toEqual({ authorizeStatus: '2' })
})

test('who asks after a request that hangs gets an answer, which an older one can’t undo', async () => {
  const store = useLatestStatusStore()
  // Only the first request hangs; the next one gets the default '3' at once.
  vi.mocked(queryLatestStatus).mockImplementationOnce(
    () => new Promise(resolve => setTimeout(resolve, 12_000, answer({ authorizeStatus: '2' }))),
  )
  void store.queryLatestStatusInfo()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await store.queryLatestStatusInfo()).toEqual({ authorizeStatus: '3' })
  // Request 1 answers now, at 12 s, but request 2 has already been recorded as answered. Since 1
  // is not above 2, the late '2' is discarded.
  await vi.advanceTimersByTimeAsync(2000)
  expect(store.queryLatestStatusModel).toEqual({ authorizeStatus: '3' })
})

test('what is known of one account is never told of another', async () => {
  const store = useLatestStatusStore()
  await store.queryLatestStatusInfo()
  await logInAs('2')
  expect(store.queryLatestStatusModel).toBeUndefined()
  vi.mocked(queryLatestStatus).mockRejectedValue(new Error('network'))
  await store.queryLatestStatusInfo()
  expect(store.queryLatestStatusModel).toBeUndefined()
  // The failure under account 2 left the stored entry alone. It carries account 1's key, so it was
  // hidden meanwhile and shows again now.
  await logInAs('1')
  expect(store.queryLatestStatusModel).toEqual({ authorizeStatus: '3' })
})
