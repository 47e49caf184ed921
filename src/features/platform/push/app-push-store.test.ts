/*
 * Drives the push store's binding with a mocked API call and checks whose ids are sent, in what
 * order, and whether the store ends up bound. Fake timers let the pauses between attempts pass at
 * once, and every test starts with a fresh Pinia and 'u1' logged in.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '@/store/user'
import { useAppPushStore } from './app-push-store'

/**
 * Mocks are moved above the imports, so the function they use has to be hoisted too.
 */
const save = vi.hoisted(() => vi.fn<(binding: { plfUserId: string }) => Promise<void>>())
vi.mock('@/api/platform/messages', () => ({ savePushClientBinding: save }))

const logIn = (userBaseId: string) =>
  (useUserStore().userInfoModel = { mtUserDTO: { userBaseId, loginId: userBaseId, accountType: 20 } })
const sent = () => save.mock.calls.map(([{ plfUserId }]) => plfUserId)

beforeEach(() => {
  vi.useFakeTimers()
  save.mockReset()
  setActivePinia(createPinia())
  logIn('u1')
})

test('who logs in while another is being bound is bound after them, since the last binding counts', async () => {
  const push = useAppPushStore()
  let answer = () => {}
  save.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  const first = push.bind()
  logIn('u2')
  const second = push.bind()
  // The second call got the promise already under way and sent nothing. Once 'u1' is saved, the
  // loop sees that the user is now 'u2' and goes round again.
  expect(sent()).toEqual(['u1'])
  answer()
  await Promise.all([first, second])
  expect(sent()).toEqual(['u1', 'u2'])
  expect(push.isBound).toBe(true)
})

test('a binding that fails is tried a few times, and again at the next call', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const push = useAppPushStore()
  save.mockRejectedValue(new Error('offline'))
  const failed = push.bind()
  await vi.runAllTimersAsync()
  await failed
  // Six attempts is the count for a phone that isn't an iPhone.
  expect([sent().length, push.isBound]).toEqual([6, false])

  save.mockResolvedValue()
  await push.bind()
  expect([sent().length, push.isBound]).toEqual([7, true])
})
