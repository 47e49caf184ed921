/*
 * Runs the guards against real stores, with the platform's answers, the cashier and page
 * navigation mocked. A test usually logs in through `logIn`, starts a guard, answers its dialog
 * through `answerDialog` if it should speak, then checks three things: the guard's result, whether
 * `action` ran, and where the user was led. The mocks, `action` and the top page are shared by the
 * tests, so `beforeEach` resets them and installs a new Pinia. A guard that opens a dialog must
 * not be awaited before the dialog is answered.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { ShallowRef } from 'vue'
import { getUserInfo } from '@/api/account/account'
import { queryLatestStatus, type LatestStatus } from '@/api/account/account-status'
import { openCashierPage } from '@/features/h5/cashier'
import { forgetLoads } from '@/async/shared-load'
import { navigateTo, topPage, type Page } from '@/kit/pages'
import { shownToast, toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { usePermissionStore } from '@/store/permission'
import { switchSession } from '@/store/session'
import { useUserStore } from '@/store/user'
import { AccountRights } from '../rights'
import { getLoginRealNameStatus, guardCertification, guardRealName, guardLogin, guardWallet } from '.'

vi.mock('@/api/account/account-status', () => ({ queryLatestStatus: vi.fn() }))
vi.mock('@/api/account/account', async actual => ({
  ...(await actual<object>()),
  getUserInfo: vi.fn(),
  findPlfUser: async () => ({}),
}))
vi.mock('@/api/platform/messages', () => ({ countUnreadMessages: async () => 0 }))
vi.mock('@/features/h5/cashier', async actual => ({ ...(await actual<object>()), openCashierPage: vi.fn() }))
// `topPage` becomes a plain ref so that a test can change the page in the middle of a guard. Vue
// is imported inside the factory because `vi.mock` is hoisted above the file's imports.
vi.mock('@/kit/pages', async actual => {
  const { shallowRef } = await import('vue')
  return { ...(await actual<object>()), topPage: shallowRef(), navigateTo: vi.fn(async () => {}) }
})

/**
 * The baseline that passes a company's full certification, wallet included. Tests override just
 * the fields they are about.
 */
const certified: LatestStatus = {
  latestOpenStatus: '51',
  businessLicenseStatus: '3',
  authorizeStatus: '3',
  roadTransportStatus: '0',
  acctOpenApply: '3',
}
const PERSON = 10
const COMPANY = 20
const action = vi.fn()
const top = topPage as ShallowRef<Page | undefined>

async function logIn(accountType: 10 | 20, status: LatestStatus = {}, realNameStatus = '10') {
  vi.mocked(getUserInfo).mockResolvedValue({
    mtUserDTO: { userBaseId: '1', loginId: '1', accountType, realNameStatus },
    companyDTO: { companyId: '7', companyType: '1' },
  })
  // The overrides are spread last, so `{ authorizeStatus: '00' }` spoils the letter and leaves the
  // licence and wallet in order.
  vi.mocked(queryLatestStatus).mockResolvedValue({ succeed: true, model: { ...certified, ...status } })
  await switchSession({ token: 'mine' })
}

/** Answers the dialog that the guard opens, and gives what it said. */
async function answerDialog(answer: 'confirm' | 'cancel') {
  // The guard reaches its dialog only after some awaits, hence the polling. It then stays pending
  // until `handleResult` answers, so awaiting the guard before this call would hang the test.
  const store = useGlobalMessageStore()
  const { title, parts } = await vi.waitUntil(() => store.message)
  store.handleResult({ action: answer })
  return `${title}: ${parts.map(({ text }) => text).join('')}`
}

beforeEach(() => {
  // Clears the recorded calls but not the implementations: a rejection set by one test stays until
  // `logIn` sets the next answer.
  vi.clearAllMocks()
  top.value = undefined
  vi.spyOn(console, 'error').mockImplementation(() => {})
  forgetLoads()
  setActivePinia(createPinia())
})

test('a visitor is led to the login, or silently nowhere', async () => {
  expect(guardLogin(action)).toBe(false)
  expect(await guardCertification(action)).toBe(false)
  expect(navigateTo).toHaveBeenCalledTimes(2)
  expect(navigateTo).toHaveBeenCalledWith('/subs/login/login/index')
  // Both calls are silent, `guardWallet` by default, so the count of navigations stays at the two
  // made above.
  expect(guardLogin(action, { silent: true })).toBe(false)
  expect(await guardWallet(action)).toBe(false)
  expect(navigateTo).toHaveBeenCalledTimes(2)
  expect(action).not.toHaveBeenCalled()
})

test('a person must be certified, a company’s employee need not', async () => {
  await logIn(PERSON)
  const isAllowed = guardRealName(action, { tip: '请先完成实名认证后再查看账号' })
  expect(await answerDialog('confirm')).toBe('请先实名认证: 请先完成实名认证后再查看账号')
  expect(await isAllowed).toBe(false)
  expect(navigateTo).toHaveBeenCalledWith('/subs/user/profile/index')
  // The number climbs with what is known: 2 for an uncertified person, 3 for a company's employee
  // whose letter hasn't been asked about, and 4 once the guard below has fetched a status with
  // letter '3'.
  expect(getLoginRealNameStatus()).toBe(2)

  await logIn(COMPANY)
  expect(await guardRealName(action)).toBe(true)
  expect(action).toHaveBeenCalledOnce()
  expect(getLoginRealNameStatus()).toBe(3)
  await guardCertification(undefined, { needCompanyAuth: true })
  expect(getLoginRealNameStatus()).toBe(4)
})

test('a missing letter stops what needs a certified company, and leads to its form', async () => {
  await logIn(COMPANY, { authorizeStatus: '00' })
  usePermissionStore().permissionList = [{ id: AccountRights.changePapers.id }]
  // Without `needCompanyAuth` the missing letter doesn't matter. This is the one run of `action`
  // that the last line of the test counts.
  expect(await guardCertification(action)).toBe(true)

  // Dropping the real name also drops the account opening and the wallet, which leaves the letter
  // as the reason to stop.
  const ask = () => guardCertification(action, { needCompanyAuth: true, needRealName: false })
  const cancelled = ask()
  expect(await answerDialog('cancel')).toBe('企业信息认证: 企业授权委托书未提交,请提交')
  expect(await cancelled).toBe(false)
  expect(navigateTo).not.toHaveBeenCalled()

  const confirmed = ask()
  await answerDialog('confirm')
  expect(await confirmed).toBe(false)
  // The guard doesn't wait for the page to open, and a permission check comes before the
  // navigation, so the call may arrive after the guard has answered.
  await expect
    .poll(() => vi.mocked(navigateTo).mock.calls)
    .toEqual([['/subs/user/delegation-form/index?type=update']])
  expect(action).toHaveBeenCalledOnce()
})

// The first two rows share the wallet status '80' and differ in `needRealName`, which decides
// whether the wallet is looked at. In the last two, edition '30' passes on an approved licence
// despite a bad letter and wallet, but fails once the licence itself isn't approved.
test.each<[string, LatestStatus, { needRealName?: boolean }, string, boolean]>([
  ['the wallet counts with the real name', { latestOpenStatus: '80' }, {}, '', false],
  ['and not without it', { latestOpenStatus: '80', acctOpenApply: '0' }, { needRealName: false }, '', true],
  [
    'the minimal edition needs only a licence',
    { authorizeStatus: '0', latestOpenStatus: '80' },
    {},
    '30',
    true,
  ],
  ['and that one it needs', { businessLicenseStatus: '1' }, {}, '30', false],
])('a certified company: %s', async (_, status, options, carryType, isAllowed) => {
  await logIn(COMPANY, status)
  useUserStore().userCarryType = carryType
  expect(await guardCertification(action, { needCompanyAuth: true, silent: true, ...options })).toBe(
    isAllowed,
  )
  expect(action).toHaveBeenCalledTimes(isAllowed ? 1 : 0)
})

// Edition '30' refreshes its status even when no certification is demanded, hence one request. Any
// other edition passes before the platform is asked. The failed request must not block either of
// them.
test.each([
  ['30', 1],
  ['', 0],
])(
  'where only a login is needed, the edition %j asks for its status %i times, and passes without it',
  async (carryType, times) => {
    await logIn(COMPANY)
    useUserStore().userCarryType = carryType
    vi.mocked(queryLatestStatus).mockRejectedValue(new Error('offline'))
    expect(await guardCertification(action, { needRealName: false })).toBe(true)
    expect(queryLatestStatus).toHaveBeenCalledTimes(times)
  },
)

// The three next steps of a wallet: open it at the cashier, sign the agreement, or wait. The
// signing address has a query of its own, so it must arrive escaped, or its '&b=2' would be read
// as a parameter of the page. A `signUrl` of '0' counts as none, and confirming that dialog leads
// nowhere.
test.each<[LatestStatus, () => void]>([
  [{ latestOpenStatus: '80' }, () => expect(openCashierPage).toHaveBeenCalledWith('410')],
  [
    { latestOpenStatus: '15', signUrl: 'https://sign/x?a=1&b=2' },
    () =>
      expect(navigateTo).toHaveBeenCalledWith(
        '/subs/settings/web-view/privacy-web-view?signUrl=https%3A%2F%2Fsign%2Fx%3Fa%3D1%26b%3D2' +
          `&name=${encodeURIComponent('签署协议')}`,
      ),
  ],
  [
    { latestOpenStatus: '15', signUrl: '0' },
    () => {
      expect(navigateTo).not.toHaveBeenCalled()
      expect(openCashierPage).not.toHaveBeenCalled()
    },
  ],
])('a wallet that is not open leads to the next step: %j', async (status, check) => {
  await logIn(COMPANY, status)
  // Silent by default, so this call opens no dialog that `answerDialog` below could mistake for
  // its own.
  expect(await guardWallet(action)).toBe(false)
  const isAllowed = guardWallet(action, { silent: false })
  await answerDialog('confirm')
  expect(await isAllowed).toBe(false)
  check()
  expect(action).not.toHaveBeenCalled()
})

test('what the platform can’t be asked about is neither allowed nor explained', async () => {
  await logIn(COMPANY)
  // The store is new and holds no earlier answer to fall back on, so the status stays unknown and
  // the guard refuses without a dialog.
  vi.mocked(queryLatestStatus).mockRejectedValue(new Error('network'))
  expect(await guardCertification(action, { needCompanyAuth: true })).toBe(false)
  expect(useGlobalMessageStore().message).toBeUndefined()
  expect(action).not.toHaveBeenCalled()
})

test.each(['3', '0'])(
  'who has left before the platform answers is left alone, be their letter in order (3) or not: %s',
  async authorizeStatus => {
    await logIn(COMPANY)
    vi.mocked(queryLatestStatus).mockImplementation(async () => {
      // The page changes while the request is running, so the guard finds another top page than it
      // started on and drops the answer. With '3' it would otherwise have run `action`, with '0'
      // opened a dialog.
      top.value = { route: 'pages/home/index' } as Page
      return { succeed: true, model: { ...certified, authorizeStatus } }
    })
    expect(await guardCertification(action, { needCompanyAuth: true })).toBe(false)
    expect(useGlobalMessageStore().message).toBeUndefined()
    expect(action).not.toHaveBeenCalled()
  },
)

test.each([
  ['an empty answer', async () => ({ succeed: true, model: null })],
  ['a failure', () => Promise.reject(new Error('network'))],
])('a silent guard keeps quiet about %s, unless one that speaks waits with it', async (_, answer) => {
  await logIn(COMPANY)
  // The toast isn't part of the shared reset, so one left by an earlier test would spoil the check
  // for silence.
  toast.close()
  vi.mocked(queryLatestStatus).mockImplementation(answer)
  expect(await guardWallet(action)).toBe(false)
  expect(queryLatestStatus).toHaveBeenLastCalledWith(expect.anything())
  expect(shownToast.value).toBeUndefined()

  // The delay keeps the silent guard's request open long enough for the second guard to join it.
  vi.mocked(queryLatestStatus).mockImplementation(() => new Promise(go => setTimeout(go, 100)).then(answer))
  const silent = guardWallet(action)
  // Call 1 came from the silent guard above, call 2 from this one. Polling every millisecond lets
  // the speaking guard start well within the 100 ms.
  await vi.waitUntil(() => vi.mocked(queryLatestStatus).mock.calls.length === 2, { interval: 1 })
  await Promise.all([silent, guardWallet(action, { silent: false })])
  expect(shownToast.value).toMatchObject({ text: '网络异常，请稍后再试' })
})
