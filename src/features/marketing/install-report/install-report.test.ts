/*
 * Runs the install report twice for each kind of phone and compares the reports that went out. The
 * mocks read `phone` when they are called, so one set of them serves all the cases, and `sent`
 * collects the reports in order.
 */
import { afterEach, expect, test, vi } from 'vitest'

const ANDROID = { isIos: false, hasConsent: true, oaid: 'oaid', token: '', takesToken: '10' }
const IPHONE = { ...ANDROID, isIos: true, token: 'token' }
let phone = ANDROID
const sent: string[] = []

vi.mock('@/api/marketing/install-reports', () => ({
  postShipperAdActivation: async () => sent.push('activation'),
  postAppStoreAttribution: async () => sent.push('store'),
}))
vi.mock('@/api/platform/platform-parameters', () => ({
  // An empty `takesToken` stands for a platform that can't be reached: the request rejects instead
  // of answering no.
  queryPlatformParameterList: async () =>
    phone.takesToken ? { model: [{ paraValue: phone.takesToken }] } : Promise.reject(new Error('network')),
}))
vi.mock('@/kit/abilities/native', () => ({ nativePlugin: () => ({ testSyncFunc: () => phone.token }) }))
vi.mock('@/store/user', () => ({ useUserStore: () => ({}) }))
vi.mock('@/service/device-identifiers', () => ({
  isIos: () => phone.isIos,
  hasPrivacyConsent: () => phone.hasConsent,
  waitForPrivacyConsent: async () => {},
  getAppDeviceId: () => 'device',
  getClueDeviceInfo: () => ({}),
  collectClueDeviceInfo: async () => ({ oaid: phone.oaid }),
}))
afterEach(() => vi.useRealTimers())

// A second show adds nothing once a report is stored as done. Without an identifier the activation
// isn't stored, so it goes out twice. An unanswered switch holds back both reports, while a clear
// no lets the activation go.
test.each([
  ['Android', ANDROID, ['activation']],
  ['Android without consent', { ...ANDROID, hasConsent: false }, []],
  ['a phone without an identifier', { ...ANDROID, oaid: '' }, ['activation', 'activation']],
  ['an iPhone', IPHONE, ['store']],
  ['an iPhone without a token', { ...IPHONE, token: '' }, ['activation']],
  ['an iPhone while the platform takes no token', { ...IPHONE, takesToken: '20' }, ['activation']],
  ['an iPhone that gets no answer', { ...IPHONE, takesToken: '' }, []],
])('what two shows report of %s', async (_name, given, reports) => {
  phone = given
  sent.length = 0
  localStorage.clear()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // The module keeps the switch's answer and its run-once tasks in variables, so each case needs a
  // fresh copy.
  vi.resetModules()
  const { reportInstall } = await import('.')
  vi.useFakeTimers()
  // The timers must run beside the report, which would otherwise wait forever: the store's part
  // pauses 30 seconds first, and an unanswered switch is asked again every 2 seconds.
  for (let show = 0; show < 2; show++) await Promise.all([reportInstall(), vi.runAllTimersAsync()])
  expect(sent).toEqual(reports)
})
