/*
 * Runs the reminder against real stores, with fake timers, a mocked query and a top page that the
 * tests set by hand. Before each test the app-wide reminder starts in its own effect scope, and it
 * reacts when the helpers change the page or the company. Advancing the clock lets its delay and
 * its promises run, after which the tests read or answer the open dialog. The shipment check is
 * called directly, and the wording is tested on its own as a table.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, shallowReactive, type EffectScope, type ShallowRef } from 'vue'
import { checkEsignExpiry, type EsignExpiry } from '@/api/certification/esign-expiry'
import { navigateTo, topPage, type Page } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { checkEsignExpiryBeforeShipment, useEsignReminder } from '.'
import { describeExpiry, type Scene } from './texts'

/**
 * Must be hoisted, because the mock factories below run before ordinary declarations. Its hide
 * function is replaced by the listener that the reminder registers, so calling it plays the app
 * going to the background.
 */
const phone = vi.hoisted(() => ({ hide: () => {} }))
vi.mock('@/api/certification/esign-expiry', () => ({ checkEsignExpiry: vi.fn() }))
vi.mock('@/kit/app', async actual => ({
  ...(await actual<object>()),
  onAppHide: (listener: () => void) => (phone.hide = listener),
}))
// The factory imports shallowRef itself, since it is hoisted above this file's own imports.
vi.mock('@/kit/pages', async actual => {
  const { shallowRef } = await import('vue')
  return { ...(await actual<object>()), topPage: shallowRef(), navigateTo: vi.fn(async () => {}) }
})

const EXPIRING: EsignExpiry = { needPopup: true, certStatus: '30', certValidTime: '2026-12-31' }
const answerWith = (model: EsignExpiry | null) =>
  vi.mocked(checkEsignExpiry).mockResolvedValue({ succeed: true, model })
const dialog = () => useGlobalMessageStore().message
const answer = (action: 'confirm' | 'cancel') => useGlobalMessageStore().handleResult({ action })
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

/**
 * The mock makes this a plain shallow ref; the cast lets the tests write to it.
 */
const top = topPage as ShallowRef<Page | undefined>

/**
 * The page is reactive so that a later change of its shown flag alone makes the reminder
 * reconsider.
 */
function show(route: string) {
  const page = shallowReactive({ route, shown: true }) as Page
  top.value = page
  return page
}
function enterCompany(companyId: string, accountType: 10 | 20 = 20, companyType = '1') {
  useTokenStore().setTokenModel({ token: 'mine' })
  useUserStore().userInfoModel = {
    mtUserDTO: { userBaseId: '1', loginId: '1', accountType },
    companyDTO: { companyId, companyType },
  }
}

let app: EffectScope
beforeEach(() => {
  // Comes before the reminder starts, so that its delay is set on the fake clock.
  vi.useFakeTimers()
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  setActivePinia(createPinia())
  // Clearing the mocks forgets their calls but not their answers, so a rejection left by an
  // earlier test has to be replaced here.
  answerWith(EXPIRING)
  enterCompany('7')
  top.value = undefined
  app = effectScope()
  app.run(useEsignReminder)
  // The mark of who has been reminded lives in the module and outlasts a test. This resets it, and
  // works only after the reminder has registered its listener.
  phone.hide()
})
afterEach(() => {
  // Ends the watchers, or they would go on reacting to the pages of the next test.
  app.stop()
  vi.useRealTimers()
})

test('a company is reminded once, and again when the app returns or the company changes', async () => {
  const page = show('pages/home/index')
  // The delay is 400 ms: nothing may be asked at 399, and the query goes out one millisecond
  // later.
  await pass(399)
  expect(checkEsignExpiry).not.toHaveBeenCalled()
  await pass(1)
  expect(checkEsignExpiry).toHaveBeenCalledWith({ popupType: 10 })
  expect(dialog()?.title).toBe('电子签服务到期提醒')
  answer('confirm')
  await pass(1000)
  expect(navigateTo).toHaveBeenCalledWith('/subs/user/profile/index?esignSubjectType=company')
  // The company is still marked as reminded, so moving to another page asks nothing.
  show('pages/waybill/index')
  await pass(1000)
  expect(dialog()).toBeUndefined()

  page.shown = false
  phone.hide()
  show('pages/home/index')
  await pass(400)
  expect(dialog()).toBeDefined()
  answer('cancel')

  enterCompany('8')
  await pass(400)
  expect(dialog()).toBeDefined()
})

test('it waits for another dialog, and for the home page while an account is being chosen', async () => {
  show('subs/user/select-account/index')
  enterCompany('8')
  await pass(1000)
  show('subs/home/web-view/index')
  await pass(1000)
  // The home page ends the choice of an account, but this open dialog now holds the reminder back.
  // Three seconds pass in all without a query, because no account was due at any point.
  useGlobalMessageStore().notify('另一件事')
  show('pages/home/index')
  await pass(1000)
  expect(checkEsignExpiry).not.toHaveBeenCalled()
  answer('confirm')
  await pass(400)
  expect(dialog()?.title).toBe('电子签服务到期提醒')
})

test('what comes while the app is in the background shows nothing then', async () => {
  const page = show('pages/home/index')
  // The page is hidden while the query runs, so the answer is dropped without marking the company
  // as reminded. That is why showing the page again brings a second query after 400 ms.
  vi.mocked(checkEsignExpiry).mockImplementationOnce(async () => {
    page.shown = false
    return { succeed: true, model: EXPIRING }
  })
  await pass(1000)
  expect(dialog()).toBeUndefined()
  page.shown = true
  await pass(400)
  expect(dialog()).toBeDefined()
})

test('a reminder stops a shipment, whatever the user answers; nothing else does', async () => {
  show('subs/shipment/publish-v2/index')
  const stopped = checkEsignExpiryBeforeShipment()
  // No time needs to pass, only promises: the shipment check has no delay, and the 400 ms of the
  // login reminder aren't over yet.
  await pass(0)
  expect(checkEsignExpiry).toHaveBeenCalledWith({ popupType: 20 })
  answer('cancel')
  expect(await stopped).toBe(false)

  answerWith({ needPopup: false })
  expect(await checkEsignExpiryBeforeShipment()).toBe(true)
  // Status 30 without a date makes the wording throw. That counts as a failed query, which lets
  // the shipment go on, as does the timeout below.
  answerWith({ ...EXPIRING, certValidTime: undefined })
  expect(await checkEsignExpiryBeforeShipment()).toBe(true)
  vi.mocked(checkEsignExpiry).mockRejectedValue(new Error('timeout'))
  expect(await checkEsignExpiryBeforeShipment()).toBe(true)

  // The query still fails here, but the user has moved to another page before it settles, and that
  // alone stops the shipment.
  const left = checkEsignExpiryBeforeShipment()
  show('pages/home/index')
  expect(await left).toBe(false)

  vi.mocked(checkEsignExpiry).mockClear()
  // Account type 10 isn't a company, so the check passes before it would ask the platform.
  enterCompany('7', 10)
  expect(await checkEsignExpiryBeforeShipment()).toBe(true)
  expect(checkEsignExpiry).not.toHaveBeenCalled()
})

test('only its creator can renew a small shipper’s certification', async () => {
  enterCompany('7', 20, '72')
  show('pages/home/index')
  await pass(400)
  expect(dialog()).toMatchObject({ confirmButtonText: '我知道了', showCancelButton: false })
  answer('confirm')
  await pass(0)
  expect(navigateTo).not.toHaveBeenCalled()
})

const creator = { creatorName: '苏念安', creatorMobile: '13800000004' }
// Each row gives company type, scene, changes laid over the expiring answer, and the expected
// text. The row of type 7 has a name but no mobile, so the text falls back on the unnamed creator
// account.
test.each<[string, Scene, Partial<EsignExpiry>, string]>([
  [
    '1',
    'login',
    { certStatus: '30' },
    '您的电子签服务商认证将于2026-12-31失效，为保障正常发货，请尽快完成认证更新。',
  ],
  [
    '1',
    'shipment',
    { certStatus: '30' },
    '您的电子签服务商认证将于2026-12-31失效，如未及时完成认证，将无法正常发货，请立即办理。',
  ],
  ['1', 'login', { certStatus: '50' }, '您的电子签服务商认证已过期，完成认证后方可正常发货，请立即办理。'],
  [
    '7',
    'login',
    { certStatus: '50', creatorName: '苏念安' },
    '您好！您的电子签服务商认证已到期，请使用创建人账号登录后，完成电子签个人服务认证，已影响正常发货，请及时操作。',
  ],
  [
    '72',
    'shipment',
    { certStatus: '30', ...creator },
    '您好！您的电子签服务商认证即将到期，请于2026-12-31前使用苏念安（13800000004）账号登录后，完成电子签个人服务认证，逾期会影响正常发货，请及时操作。',
  ],
])('a company of type %s reads before a %s', (companyType, scene, change, text) => {
  expect(describeExpiry({ ...EXPIRING, ...change }, companyType, scene)).toBe(text)
})
