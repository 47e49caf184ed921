/*
 * Runs `useSigningPoll` on fake timers against mocked signing questions and a mocked page. The
 * mocks hand the page's show and hide listeners to the tests, which then play a user leaving and
 * coming back. Covered are where a signed user is sent, a missing company, failing requests and
 * the final timeout.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { getOnlinePayResult, getOrgIdentityInfo, getPsnIdentityInfo } from '@/api/certification/esign'
import { redirectTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useSigningPoll } from './useSigningPoll'

// Each question gets its own mock, which first answers with no model and then with a finished one.
// A poll must therefore ask twice before it ends.
vi.mock('@/api/certification/esign', async actual => {
  /** Done at the second question. */
  const answers = (done: object) =>
    vi.fn().mockResolvedValueOnce({ model: null }).mockResolvedValue({ model: done })
  return {
    ...(await actual<object>()),
    getPsnIdentityInfo: answers({ thirdPartyId: 'E1' }),
    getOrgIdentityInfo: answers({ thirdPartyId: 'E2' }),
    getOnlinePayResult: answers({ url: 'https://a.cn/signed.pdf' }),
  }
})
/**
 * Hoisted because the `vi.mock` factories are moved above ordinary declarations, and the one below
 * needs this object.
 */
const page = vi.hoisted(() => ({ show: () => {}, hide: () => {} }))
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  // Runs the listener at once as well as keeping it, so calling `useSigningPoll` already counts as
  // the first visit.
  onShow: (listener: () => void) => (page.show = listener)(),
  onHide: (listener: () => void) => (page.hide = listener),
  redirectTo: vi.fn(),
}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(redirectTo).mockClear()
  // A fresh store, so no message of an earlier test is still there when the timeout test expects
  // none.
  setActivePinia(createPinia())
})

// Every row uses a different question, so its queued empty answer and its call count are still
// untouched when the row starts.
test.each([
  [{}, getPsnIdentityInfo, '/subs/user/delegation-form/index?isOnlineSignature=1'],
  [
    { isCompanySign: 'true', companyId: '6', fromPage: 'paysign' },
    getOrgIdentityInfo,
    '/subs/user/enterprise-info-form/index',
  ],
  [
    { isPaySign: 'true', companyId: '6', type: '2' },
    getOnlinePayResult,
    '/subs/user/enterprise-info-form/index?type=2',
  ],
])('whoever has signed goes on: %o', async (query, ask, next) => {
  useSigningPoll({ isOnlineSign: 'true', ...query } as Record<string, string>)
  await vi.advanceTimersByTimeAsync(1000)
  // The only question so far was asked at 1000 ms and found nothing; hiding must stop the poll
  // before the second.
  page.hide()
  await vi.advanceTimersByTimeAsync(5000)
  expect(ask).toHaveBeenCalledOnce()
  expect(redirectTo).not.toHaveBeenCalled()

  // A new poll gets the finished answer at its first question and goes on.
  useSigningPoll({ isOnlineSign: 'true', ...query } as Record<string, string>)
  await vi.advanceTimersByTimeAsync(5000)
  expect(redirectTo).toHaveBeenCalledExactlyOnceWith(next)
})

test('without a company nobody is asked about one', async () => {
  // An earlier row has called this mock, which would spoil the expectation below.
  vi.mocked(getOrgIdentityInfo).mockClear()
  vi.spyOn(console, 'warn').mockReturnValueOnce()
  useSigningPoll({ isOnlineSign: 'true', isCompanySign: 'true' })
  await vi.advanceTimersByTimeAsync(5000)
  expect(getOrgIdentityInfo).not.toHaveBeenCalled()
})

test('a failure is tried again, and whoever comes back at once is asked about no more often', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const ask = vi.mocked(getPsnIdentityInfo).mockReset()
  // Each failure takes 500 ms, so with the second's wait after it questions start 1500 ms apart.
  ask.mockImplementation(() => new Promise((_, reject) => setTimeout(reject, 500, new Error('offline'))))
  const tab = effectScope()
  tab.run(() => useSigningPoll({ isOnlineSign: 'true' }))
  await vi.advanceTimersByTimeAsync(1100)
  // Leaving and returning within the first question must end the old loop; otherwise two loops
  // would ask side by side.
  page.hide()
  page.show()
  // At 1000, and from 2100 on each 1500 ms.
  await vi.advanceTimersByTimeAsync(6000)
  // One at 1000, then 2100, 3600, 5100 and 6600. The next would be at 8100, past the 7100 reached
  // here.
  expect(ask).toHaveBeenCalledTimes(5)
  // Stopping the scope must end the poll even though the page was never hidden.
  tab.stop()
  await vi.advanceTimersByTimeAsync(6000)
  expect(ask).toHaveBeenCalledTimes(5)
})

test('who never signs is told in the end', async () => {
  vi.mocked(getPsnIdentityInfo)
    .mockReset()
    .mockResolvedValue({ model: null } as never)
  useSigningPoll({ isOnlineSign: 'true' })
  // With a question each second from 1000 ms on, this is the 99,999th. The 100,000th comes a
  // second later and ends the poll.
  await vi.advanceTimersByTimeAsync(99_999_000)
  expect(useGlobalMessageStore().message).toBeUndefined()
  await vi.advanceTimersByTimeAsync(1000)
  expect(useGlobalMessageStore().message?.parts).toMatchObject([{ text: '认证超时，请稍后重试' }])
})
