/*
 * Runs permission requests against a simulated phone and checks their result, the calls that reach
 * the phone and the title of the dialog that the message store then holds. The permission module
 * is mocked, while the store works on a new Pinia in each test. A table covers single requests;
 * the last test sends two at once and answers the reason dialog through the store.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getPermission, requestPermission, type PermissionState } from '@/kit/abilities/permissions'
import { useGlobalMessageStore } from '@/store/global-message'
import { requestPhonePermission } from './phone-permissions'

vi.mock('@/kit/abilities/permissions', () => ({ getPermission: vi.fn(), requestPermission: vi.fn() }))

/** A phone whose user gives this answer when they are asked. */
function phone(before: PermissionState, answer: PermissionState | 'closed') {
  let state = before
  vi.mocked(getPermission).mockImplementation(async () => state)
  vi.mocked(requestPermission).mockImplementation(async () => {
    // An answer changes the state from 'prompt' alone. With 'closed' the state stays 'prompt'
    // although the request reports 'denied', so the caller has to read the state again to know
    // whether to offer the settings.
    if (state === 'prompt' && answer !== 'closed') state = answer
    return state === 'granted' ? 'granted' : 'denied'
  })
}

beforeEach(() => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
})

// The columns are the name, the state before, the user's answer, the result and the dialog's
// title. 'constructor' must be as unknown as 'contacts': a lookup in a plain object would find an
// inherited member there.
test.each<[string, PermissionState, PermissionState | 'closed', boolean, string | undefined]>([
  ['camera', 'granted', 'denied', true, undefined],
  ['camera', 'prompt', 'granted', true, undefined],
  ['camera', 'prompt', 'closed', false, undefined],
  ['camera', 'prompt', 'denied', false, '权限未开启'],
  ['notification', 'denied', 'granted', false, '权限未开启'],
  ['album', 'denied', 'denied', true, undefined],
  ['contacts', 'granted', 'granted', false, undefined],
  ['constructor', 'granted', 'granted', false, undefined],
])('%s, %s, the user’s answer: %s → %s', async (name, before, answer, result, dialog) => {
  phone(before, answer)
  expect(await requestPhonePermission(name)).toBe(result)
  expect(useGlobalMessageStore().message?.title).toBe(dialog)
})

test('with a reason the phone asks only after the user has agreed, and all who wait get one answer', async () => {
  phone('prompt', 'granted')
  const reason = { title: '相机权限说明', msg: '用于拍照' }
  // The second call brings no reason. It shares the first one's promise, because pending requests
  // are kept by name alone; run by itself, it would ask the phone straight away.
  const both = () =>
    Promise.all([requestPhonePermission('camera', { reason }), requestPhonePermission('camera')])
  const answer = async (action: 'confirm' | 'cancel') => {
    await vi.waitFor(() => expect(useGlobalMessageStore().message?.title).toBe(reason.title))
    useGlobalMessageStore().handleResult({ action })
  }
  const refused = both()
  await answer('cancel')
  expect(await refused).toEqual([false, false])
  expect(requestPermission).not.toHaveBeenCalled()

  // The refusal has left the state at 'prompt' and its pending entry is gone, so the same two
  // calls ask afresh.
  const agreed = both()
  await answer('confirm')
  expect(await agreed).toEqual([true, true])
  expect(requestPermission).toHaveBeenCalledOnce()
})
