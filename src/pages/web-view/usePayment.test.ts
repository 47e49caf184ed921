/*
 * Plays the cashier's messages into usePayment and checks where the user ends up and whether the
 * trajectory purchase can still be completed. Navigation is mocked, but the stores and the payment
 * context are real, so each test starts with an empty localStorage and a new Pinia.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { completeTrackPayment, saveTrackPaymentContext } from '@/features/tracks/trajectory-payment'
import { navigateBack, navigateTo, redirectTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useWebviewTemporaryStore } from '@/features/payments/webview-temporary'
import { usePayment } from './usePayment'

/**
 * vi.mock is lifted above the imports, so what its factory uses must be hoisted too.
 */
const page = vi.hoisted(() => ({ close: () => {} }))
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  navigateBack: vi.fn(),
  navigateTo: vi.fn(),
  redirectTo: vi.fn(async () => page.close()),
  // Keeps the latest unload listener. The mocked redirectTo calls it before it resolves, as
  // replacing a page unloads it.
  onUnload: (listener: () => void) => (page.close = listener),
}))

beforeEach(() => {
  vi.clearAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
})

const payUrl = '/pages/web-view/index?paymentOrderId=P1'

/** The cashier, as the purchase of a trajectory opens it. */
function openCashier() {
  // The context must be saved under the same order id, P1, that the query carries, or the payment
  // finds nothing to complete.
  saveTrackPaymentContext('Y1', '10', 'P1')
  const store = useWebviewTemporaryStore()
  Object.assign(store, { payUrl, shouldBack: true })
  return { store, hear: usePayment({ qtTrajectoryCashier: '1', paymentOrderId: 'P1' }) }
}

const result = (status: string) => ({ type: 'payResultBack', data: { status } })

test('a paid trajectory shows, once', async () => {
  const { store, hear } = openCashier()
  // Both messages are sent before either is finished, as when a cashier reports twice.
  await Promise.all([hear(result('success')), hear(result('success'))])
  expect(redirectTo).toHaveBeenCalledExactlyOnceWith(
    expect.stringContaining('trajectory-view/index-n?waybillId=Y1'),
  )
  // shouldBack is true here, yet the completed trajectory goes first.
  expect(navigateBack).not.toHaveBeenCalled()
  expect(store).toMatchObject({ payUrl: undefined, shouldBack: false })
})

test.each([
  [
    'while the payment is processed',
    ({ hear }: ReturnType<typeof openCashier>) => hear(result('processing')),
  ],
  [
    'when the user won’t go to WeChat',
    async ({ hear }: ReturnType<typeof openCashier>) => {
      // Not awaited yet: the promise waits for the dialog, which the next line cancels.
      const done = hear({ type: 'openWXPayment', data: { link: '#x' } })
      useGlobalMessageStore().handleResult({ action: 'cancel' })
      await done
    },
  ],
])('the cashier opens anew %s, and can still complete the payment', async (_, act) => {
  await act(openCashier())
  expect(redirectTo).toHaveBeenCalledExactlyOnceWith(payUrl)
  // The redirect has already run the unload listener, so true shows that the context outlived it.
  expect(await completeTrackPayment('P1')).toBe(true)
})

test('a cashier that is left without a payment can’t complete it later', async () => {
  openCashier()
  page.close()
  expect(await completeTrackPayment('P1')).toBe(false)
})

test.each([
  ['back', { shouldBack: true, backUrl: '/a' }, () => expect(navigateBack).toHaveBeenCalledOnce()],
  ['on', { backUrl: '/a' }, () => expect(navigateTo).toHaveBeenCalledExactlyOnceWith('/a')],
  [
    'nowhere',
    {},
    () =>
      expect([navigateBack, navigateTo, redirectTo].some(go => vi.mocked(go).mock.calls.length)).toBe(false),
  ],
])('any other payment leads %s, as its opener wanted', async (_, wanted, check) => {
  // With an empty query the order id is '', so the store alone decides; in the first case
  // shouldBack wins over backUrl.
  Object.assign(useWebviewTemporaryStore(), wanted)
  await usePayment({})(result('success'))
  check()
})
