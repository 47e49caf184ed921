/*
 * Runs the real stores and session functions against mocked server calls, and checks what is left
 * when logins, logouts, refreshes and permission requests overlap. Each test starts with user '1'
 * logged in under the token 'old', on a new pinia. Races are staged by handing a mock a promise
 * whose resolver is kept in `finish`: the test starts the call, changes the session, and only then
 * lets the answer arrive. `session()` then shows token and user side by side, so a half-made
 * change is noticed.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { changeSystemByLoginId, getUserInfo, matchOperatorAndChangeToken } from '@/api/account/account'
import { getUserResourceList } from '@/api/account/permissions'
import { WHITE_LIST_SWITCH } from '@/configs/routes'
import { navigateTo, reLaunch } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { Stopped } from '@/utils/stopped'
import { useEnvStore } from './env'
import { useGlobalMessageStore } from './global-message'
import { usePermissionStore } from './permission'
import { anyOf, demand, loadRights, may, right } from './rights'
import {
  employeeLogin,
  getLatestToken,
  logout,
  sessionRefused,
  switchEnv,
  switchSession,
  watchAccount,
} from './session'
import { useTokenStore } from './token'
import { useUserStore } from './user'
import { useVerificationStatusStore } from './verification-status'

vi.mock('@/api/account/account', async actual => ({
  ...(await actual<object>()),
  getUserInfo: vi.fn(),
  changeSystemByLoginId: vi.fn(),
  matchOperatorAndChangeToken: vi.fn(),
  findPlfUser: async () => ({}),
}))
vi.mock('@/api/account/permissions', () => ({ getUserResourceList: vi.fn() }))
vi.mock('@/api/platform/messages', () => ({ countUnreadMessages: async () => 0 }))
// `topPage` and `renewPages` stay real; the two navigations merely record their calls.
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  navigateTo: vi.fn(async () => {}),
  reLaunch: vi.fn(async () => {}),
}))

const answer = <Model>(model: Model) => ({ succeed: true, model })
/**
 * The company follows from the user, '2' giving 'c2', unless a test names another to change the
 * company alone.
 */
const person = (userBaseId: string, companyId = `c${userBaseId}`) => ({
  mtUserDTO: { userBaseId, loginId: `l${userBaseId}`, accountType: 20 },
  companyDTO: { companyId },
})
const session = () => [useTokenStore().token, useUserStore().userModel?.userBaseId]

// The order matters: the pinia must be active before a store is used, and the account watcher must
// run before the first login. `clearAllMocks` drops recorded calls but not implementations, so the
// answer for user '1' is set anew. The login also stops a leave timer that the last test's logout
// may have left in the session module; while one is pending, `sessionRefused` ignores what it is
// told.
beforeEach(async () => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
  vi.mocked(getUserInfo).mockResolvedValue(person('1'))
  watchAccount()
  await switchSession({ token: 'old' })
})

test('token and user change together, and the user is asked for with the new token', async () => {
  vi.mocked(getUserInfo).mockResolvedValue(person('2'))
  // `targetToken` wins over `token`, so 'x' must never be used.
  vi.mocked(changeSystemByLoginId).mockResolvedValue(answer({ token: 'x', targetToken: 'new' }))
  await employeeLogin({ loginId: 'l2' })
  expect(getUserInfo).toHaveBeenLastCalledWith('new')
  expect(session()).toEqual(['new', '2'])
})

// The first case stops before anyone is asked, the second because the answer holds no user, and in
// the third the request's own error comes through.
test.each([
  ['has no token', {}, () => Promise.resolve(person('2'))],
  ['belongs to nobody', { token: 'new' }, () => Promise.resolve({})],
  ['cannot be asked about', { token: 'new' }, () => Promise.reject(new Error('network'))],
])('the old session stays when the new one %s', async (_, model, loadUser) => {
  vi.mocked(getUserInfo).mockImplementation(loadUser)
  await expect(switchSession(model)).rejects.toThrow()
  expect(session()).toEqual(['old', '1'])
})

test('a login that a logout overtakes writes nothing', async () => {
  let finish: (model: ReturnType<typeof person>) => void = () => {}
  vi.mocked(getUserInfo).mockReturnValue(new Promise(resolve => (finish = resolve)))
  const login = switchSession({ token: 'new' })
  // Raises the `switches` counter, so the number that the login took at its start is out of date
  // when the user arrives.
  logout()
  finish(person('2'))
  await expect(login).rejects.toThrow()
  expect(session()).toEqual(['', undefined])
})

// The counter can't help here, since `switchSession` would take its number only after the answer.
// `withinSession` compares tokens instead: 'old' at the start, '' when the answer comes.
test.each([
  ['another account', changeSystemByLoginId, () => employeeLogin({ loginId: 'l2' })],
  ['a fresh token', matchOperatorAndChangeToken, getLatestToken],
])('%s that is asked for before a logout logs nobody in after it', async (_, operation, ask) => {
  let finish: (login: ReturnType<typeof answer<{ token: string }>>) => void = () => {}
  vi.mocked(operation).mockReturnValue(new Promise(resolve => (finish = resolve)))
  const asked = ask()
  logout()
  finish(answer({ token: 'new' }))
  await expect(asked).rejects.toThrow()
  expect(session()).toEqual(['', undefined])
})

test('another account of the same person keeps what is theirs; another person finds nothing of it', async () => {
  const alone = (userBaseId: string) => ({ mtUserDTO: { userBaseId, loginId: userBaseId, accountType: 10 } })
  // The first two belong to the person, the last two to the account.
  const kept = () => [
    useUserStore().personalAccountSnapshot?.userBaseId,
    storage.get('previousLoginId'),
    storage.get(WHITE_LIST_SWITCH),
    useVerificationStatusStore().certificationSteps.length,
  ]
  vi.mocked(getUserInfo).mockResolvedValue(alone('5'))
  await switchSession({ token: 'a' })
  storage.set('previousLoginId', 'l1')
  storage.set(WHITE_LIST_SWITCH, true)
  useVerificationStatusStore().certificationSteps = [{ orderBy: 10, aptitudeStatus: '20' }]

  vi.mocked(getUserInfo).mockResolvedValue(person('6'))
  vi.mocked(changeSystemByLoginId).mockResolvedValue(answer({ targetToken: 'b' }))
  // `employeeLogin` vouches for the same person, so `clearSession` is skipped although the id goes
  // from '5' to '6'. The account watcher still runs.
  await employeeLogin({ loginId: 'l6' })
  expect(kept()).toEqual(['5', 'l1', undefined, 0])

  vi.mocked(getUserInfo).mockResolvedValue(alone('7'))
  // Nobody vouches for this login, so going from '6' to '7' clears the personal keys too.
  await switchSession({ token: 'c' })
  expect(kept()).toEqual(['7', undefined, undefined, 0])

  // Nor does whoever follows an account that belongs to no person yet.
  vi.mocked(getUserInfo).mockResolvedValue({ mtUserDTO: { loginId: '8', accountType: 20 } })
  await switchSession({ token: 'd' })
  storage.set('previousLoginId', 'l8')
  vi.mocked(getUserInfo).mockResolvedValue(alone('9'))
  // `personOf` has to give something even for a user without a `userBaseId`; otherwise `before`
  // would be empty and 'l8' would stay.
  await switchSession({ token: 'e' })
  expect(kept()).toEqual(['9', undefined, undefined, 0])
})

test('an answer about the user that belongs to an ended session writes nothing', async () => {
  let finish: (model: ReturnType<typeof person>) => void = () => {}
  vi.mocked(getUserInfo).mockReturnValue(new Promise(resolve => (finish = resolve)))
  const refresh = useUserStore().loadUserInfo(true)
  logout()
  // The same user as before, so the answer itself gives no hint that it is too late.
  finish(person('1'))
  expect(await refresh).toBe(false)
  expect(session()).toEqual(['', undefined])
})

test('a user who could not be loaded is asked for again at once', async () => {
  const user = useUserStore()
  vi.mocked(getUserInfo).mockRejectedValueOnce(new Error('network'))
  expect(await user.loadUserInfo(true)).toBe(false)
  user.clearUserInfo()
  vi.mocked(getUserInfo).mockClear()
  await Promise.all([user.loadUserInfo(), user.loadUserInfo()])
  await user.loadUserInfo()
  // The two simultaneous calls share one request and the third finds the user loaded. Zero would
  // mean that the earlier failure had been kept as an answer.
  expect(getUserInfo).toHaveBeenCalledTimes(1)
})

test.each([[{}], [null], [{ mtUserDTO: {} }]])(
  '%j replaces no user, and is asked about again',
  async model => {
    vi.mocked(getUserInfo).mockResolvedValueOnce(model as never)
    expect(await useUserStore().reloadUser()).toBe(false)
    expect(session()).toEqual(['old', '1'])
    // The other company marks the second answer: without a new request, 'c1' from the setup would
    // remain.
    vi.mocked(getUserInfo).mockResolvedValue(person('1', 'other'))
    await useUserStore().loadUserInfo()
    expect(useUserStore().companyModel?.companyId).toBe('other')
  },
)

test('ids that come as numbers are kept as texts', async () => {
  vi.mocked(getUserInfo).mockResolvedValue({
    mtUserDTO: { userBaseId: 5, loginId: 6, accountType: 10 },
  } as never)
  await switchSession({ token: 'new' })
  expect(session()).toEqual(['new', '5'])
  expect(useUserStore().personalAccountSnapshot).toEqual({ userBaseId: '5', loginId: '6', userName: '' })
})

test('what is no list replaces no permissions', async () => {
  const store = usePermissionStore()
  vi.mocked(getUserResourceList).mockResolvedValueOnce(answer([{ id: 'x' }]))
  await store.fetchPermissionList()
  vi.mocked(getUserResourceList).mockResolvedValueOnce(answer({} as never))
  // Forced, because a list that has been loaded stays fresh without limit. The `?? []` in the
  // store replaces only null and undefined, so {} gets as far as the list check and is refused
  // there.
  await expect(store.fetchPermissionList(true)).rejects.toThrow()
  expect(store.permissionList).toEqual([{ id: 'x' }])
})

test('without a fresh token the current one stays', async () => {
  // `getLatestToken` must stop at the empty token; `switchSession` would reject it.
  vi.mocked(matchOperatorAndChangeToken).mockResolvedValue(answer({ token: '' }))
  await getLatestToken()
  expect(session()).toEqual(['old', '1'])
})

test('a burst of logouts ends the session at once and leaves the page once, as the last one says', async () => {
  vi.useFakeTimers()
  // Not the current token, so a late refusal of an earlier one ends nothing.
  sessionRefused('older', '已过期')
  expect(session()).toEqual(['old', '1'])
  sessionRefused('old', '已过期')
  expect(session()).toEqual(['', undefined])
  // This equals the token that has just been emptied; only the pending leave timer keeps it from
  // counting as another logout.
  sessionRefused('', '已过期')
  logout({ isRelaunch: true })
  // Past the 200 ms that a logout waits. The last call restarted that wait and brought its own
  // options, hence a relaunch.
  await vi.advanceTimersByTimeAsync(250)
  vi.useRealTimers()
  expect(reLaunch).toHaveBeenCalledExactlyOnceWith('/subs/login/login/index')
  expect(navigateTo).not.toHaveBeenCalled()
})

test('another environment never hears the old token', () => {
  useEnvStore().currentEnv = 'prod'
  const token = useTokenStore()
  const heard: string[] = []
  watch(
    () => useEnvStore().currentEnv,
    environment => heard.push(environment + token.token),
    { flush: 'sync' },
  )
  switchEnv('uat')
  // The sync watcher reads the token at the very moment of the change. With the two steps of
  // `switchEnv` swapped it would hear 'uatold'.
  expect(heard).toEqual(['uat'])
})

test('permissions are the current company’s, even for a caller who asked during the change', async () => {
  let finish: (model: ReturnType<typeof answer<{ id: string }[]>>) => void = () => {}
  vi.mocked(getUserResourceList).mockReturnValueOnce(new Promise(resolve => (finish = resolve)))
  vi.mocked(getUserResourceList).mockResolvedValue(answer([{ id: 'new company' }]))
  // The early caller may be rejected or get the new list; either will do, as long as the old
  // company's rights don't come through.
  const asked = loadRights().catch(() => [])
  vi.mocked(getUserInfo).mockResolvedValue(person('1', 'other'))
  await switchSession({ token: 'new' })
  finish(answer([{ id: 'old company' }]))
  expect(may(right('old company'), await asked)).toBe(false)
  expect(may(right('new company'), await loadRights())).toBe(true)
  expect(usePermissionStore().permissionList).toEqual([{ id: 'new company' }])
})

test('not knowing the permissions is no denial', async () => {
  const dialogs = useGlobalMessageStore()
  vi.mocked(getUserResourceList).mockRejectedValueOnce(new Error('network'))
  // The failed request leaves `demand` without a list, so it lets the caller go on and shows no
  // dialog.
  await expect(demand(right('x'))).resolves.toBeUndefined()
  expect(dialogs.showSessionId).toBe(0)
  vi.mocked(getUserResourceList).mockResolvedValue(answer([{ id: 'y' }]))
  await expect(demand(anyOf(right('x'), right('z')))).rejects.toBeInstanceOf(Stopped)
  expect(dialogs.showSessionId).toBe(1)
  // The list with 'y' is stored by now, so the first check already grants this.
  await expect(demand(anyOf(right('x'), right('y')))).resolves.toBeUndefined()
})

test('old rights grant until newer ones are here, but do not refuse', async () => {
  vi.mocked(getUserResourceList).mockResolvedValueOnce(answer([{ id: 'x' }]))
  await loadRights()
  usePermissionStore().markAsOld()
  vi.mocked(getUserResourceList).mockRejectedValueOnce(new Error('network'))
  expect(may(right('x'), await loadRights())).toBe(true)
  // Waits for the failing request in the background. `demand` might otherwise join it, get no list
  // and pass without ever replacing 'x'.
  await expect.poll(() => usePermissionStore().isLoading).toBe(false)
  vi.mocked(getUserResourceList).mockResolvedValue(answer([{ id: 'y' }]))
  await expect(demand(right('y'))).resolves.toBeUndefined()
  // The newer list replaced the old one as a whole; the two are not merged.
  expect(may(right('x'))).toBe(false)
})
