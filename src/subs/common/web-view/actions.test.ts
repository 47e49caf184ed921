/*
 * Sends messages as an H5 page would and checks what the app does: where it navigates, what it
 * says and who else hears of it. `say` builds the actions anew for each message and passes it
 * through the real bridge, while the navigation functions are spies. Tables cover the messages
 * with a single outcome; the tests after them cover messages at the same time, payments, face
 * checks and a failing opener.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useH5Messages } from '@/features/h5/bridge'
import { bus } from '@/kit/bus'
import { navigateBack, navigateTo, reLaunch, redirectTo, switchTab } from '@/kit/pages'
import { registerPages } from '@/kit/pages/stack'
import { storage } from '@/kit/storage'
import { shownToast, toast } from '@/kit/toast'
import { connectClient, type ClientHost } from '@/service'
import { useTokenStore } from '@/store/token'
import { useWebviewTemporaryStore } from '@/features/payments/webview-temporary'
import { webViewActions } from './actions'

/**
 * `vi.mock` is moved above the imports, so an object that its factory uses has to be hoisted as
 * well.
 */
const page = vi.hoisted(() => ({ query: {}, channel: { emit: vi.fn() } }))
// Keeps the real module and replaces just the functions that navigate or tell which pages are
// open.
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  usePage: () => page,
  // Two open pages, so there is one to go back to.
  getPages: () => [{}, {}],
  ...Object.fromEntries(
    ['navigateBack', 'navigateTo', 'reLaunch', 'redirectTo', 'switchTab'].map(name => [name, vi.fn()]),
  ),
}))
vi.mock('@/store/rights', async actual => ({ ...(await actual<object>()), demand: vi.fn() }))

connectClient({ environment: () => 'prod' } as ClientHost)
const load = async () => ({ default: {} })
// One tab page and one ordinary page. An address that isn't registered, such as `/nowhere` below,
// must lead to no navigation.
registerPages(
  [
    { path: 'pages/home/index', tab: 0, load },
    { path: 'pages/x', load },
  ],
  '/pages/home/index',
)

const heard = vi.fn()
// Subscribed once for all tests; the calls are cleared before each.
bus.on('webViewMessage', heard)

// The new pinia must be active before the token is set, or the token would land in the previous
// test's store. The toast is closed because its state is shared by the whole module.
beforeEach(() => {
  vi.clearAllMocks()
  localStorage.clear()
  setActivePinia(createPinia())
  useTokenStore().setTokenModel({ token: 'T' })
  toast.close()
})

/** What a page on which an H5 page says this does. */
async function say(type: string, data: Record<string, unknown> = {}, query: Record<string, string> = {}) {
  // The address carries an old `token` and `aid` in the query behind its hash, and in `c` an
  // encoded `&` that has to survive their removal.
  const { actions, quiet } = webViewActions(query, 'https://a.cn/#/b?token=old&c=%26&aid=old', vi.fn())
  await useH5Messages(actions, quiet)({ type, data })
}

const goesBack = () => expect(navigateBack).toHaveBeenCalledOnce()
const opens = (address: unknown, by: typeof navigateTo | typeof redirectTo = navigateTo) => {
  expect(by).toHaveBeenCalledExactlyOnceWith(address)
}
const says = (text: string) => expect(shownToast.value?.text).toBe(text)
/**
 * Goes through all five ways to navigate, so a page opened by another way than expected is
 * noticed.
 */
const nothing = () => {
  for (const go of [navigateBack, navigateTo, reLaunch, redirectTo, switchTab])
    expect(go).not.toHaveBeenCalled()
}
const push = (jumpType: string, path: string, query?: object) => ({ jumpType, path, query })

// The last column is the check to run after the message. `toString` and `constructor` stand for
// names that every object inherits: a plain lookup would find them, yet they must do nothing. In
// the settlement row the slash is encoded twice, / to %2F to %252F, because one address lies
// within another, while ' 30 ' still counts as 30.
test.each<[string, Record<string, unknown>, () => void]>([
  ['bandCardBack', {}, goesBack],
  ['payResultBack', { status: 'failed' }, goesBack],
  ['openWXPayment', { path: 'pages/pay' }, () => says('当前环境不支持微信小程序支付')],
  ['openWXPayment', { path: '//evil.cn' }, () => says('支付页面参数异常')],
  ['accountInfoAuth', { path: '/pages/x?a=1' }, () => opens('/pages/x?a=1')],
  ['accountInfoAuth', { path: 'https://evil.cn' }, nothing],
  ['entrustmentFeeBack', { path: '/pages/home/index' }, () => opens('/pages/home/index', reLaunch)],
  ['entrustmentFeeBack', { path: '/nowhere' }, nothing],
  ['messagePush', push('navigateTo', '/pages/x', { a: '1 2' }), () => opens('/pages/x?a=1%202')],
  ['messagePush', push('redirectTo', '/pages/x'), () => opens('/pages/x', redirectTo)],
  ['messagePush', push('toString', '/pages/x'), nothing],
  ['messagePush', push('h5', 'INVOICE'), () => opens(expect.stringContaining('pages%2Finvoice'))],
  ['messagePush', push('h5', 'toString'), nothing],
  ['messagePush', push('QZT_H5', '40'), () => says('暂不支持该页面跳转')],
  ['messagePush', push('QZT_H5', '30'), () => says('运单号不存在')],
  [
    'messagePush',
    push('QZT_H5', ' 30 ', { waybillCode: 'W1', loadTime: ' ' }),
    () => opens(expect.stringMatching(/settlement%252Fsettlement.*waybillCode%3DW1/)),
  ],
  [
    'messagePush',
    push('navigateTo', '/mineOtherPages/walletPages/mineWallet'),
    () => opens(expect.stringContaining('mineWallet')),
  ],
  ['openDetail', { detail_type: 'waybill', waybill_id: '1', operation_type: '10' }, nothing],
  [
    'clawPushTarde',
    { draftId: 'a b' },
    () => opens('/subs/home/shipment/index?type=clawPushTarde&goodsId=a%20b', redirectTo),
  ],
  ['constructor', {}, nothing],
])('%s %o, which others hear, too', async (type, data, check) => {
  await say(type, data)
  check()
  // Also expected where the message led to nothing: the opener and the bus hear of it regardless.
  expect(page.channel.emit).toHaveBeenCalledExactlyOnceWith('webViewMessage', { type, data })
  expect(heard).toHaveBeenCalledExactlyOnceWith({ type, data })
})

// These types are the quiet ones: they are acted upon, but not passed on over the bus.
test.each<[string, Record<string, unknown>, () => void]>([
  ['callAlipayPay', { payment_method: 'alipay', pay_command: 'x' }, () => says('支付宝支付未完成')],
  ['callAlipayPay', { payment_method: 'alipay', pay_command: ' ' }, () => says('支付宝支付参数异常')],
  ['requestPermission', {}, nothing],
  ['goLogin', { url: 'https://a.cn' }, () => opens('/subs/login/login/index?h5Redirect=https%3A%2F%2Fa.cn')],
])('%s %o is nobody else’s matter', async (type, data, check) => {
  await say(type, data)
  check()
  expect(heard).not.toHaveBeenCalled()
})

// Without a `url` the page's own address is used: #/b?token=old&c=%26&aid=old becomes #/b?c=%26,
// with `c` still encoded. The result is then encoded once more as a whole, to fit into the login
// page's query.
test.each([
  ['the page that asks', undefined, 'https://a.cn/#/b?c=%26'],
  ['the one that it names', 'https://a.cn/?aid=old&d=1', 'https://a.cn/?d=1'],
])('after a login comes %s, without the old one', async (_, url, next) => {
  await say('goLogin', { url })
  opens(`/subs/login/login/index?h5Redirect=${encodeURIComponent(next)}`)
})

// All messages go through one `hear`. Of the three sent together one page results; once they have
// settled, `other` is served again, which makes two calls.
test('messages that come at once open one page', async () => {
  const hear = useH5Messages(webViewActions({}, '', vi.fn()).actions)
  const wallet = { type: 'messagePush', data: push('navigateTo', '/mineOtherPages/walletPages/mineWallet') }
  const other = { type: 'accountOpenApply', data: { path: '/pages/x' } }
  await Promise.all([wallet, wallet, other].map(hear))
  expect(navigateTo).toHaveBeenCalledOnce()
  await hear(other)
  expect(navigateTo).toHaveBeenCalledTimes(2)
})

// The first message comes with a path type of 20 and leads to a tab, the second without one goes
// back. A status of `processing` already counts as completed and successful.
test('a paid cashier tells the opener and goes where the payment came from', async () => {
  await say('payResultBack', { status: 'failed' }, { entrustPathType: '20' })
  expect(useWebviewTemporaryStore()).toMatchObject({ isPaymentCompleted: false, isPaymentSuccess: false })
  await say('payResultBack', { status: 'processing' })
  expect(useWebviewTemporaryStore()).toMatchObject({ isPaymentCompleted: true, isPaymentSuccess: true })
  expect(switchTab).toHaveBeenCalledOnce()
  goesBack()
})

test('only a successful face check is remembered; the campaign shows it on a page of its own', async () => {
  await say('liveCertResult', { status: 'failed' })
  expect(storage.has('live_cert_result')).toBe(false)
  await say('liveCertResult', { status: 'success' })
  expect(storage.get('live_cert_result')).toBe('success')
  // Both results went back, the failed one too; they differ only in what is stored.
  expect(navigateBack).toHaveBeenCalledTimes(2)
  await say('liveCertResult', { status: 'success' }, { from: 'reward' })
  opens('/subs/user/recruit/face-verify-result?scene=callback', redirectTo)
})

test('an opener that fails keeps the message from nobody', async () => {
  // Silences the one error that the failing opener is expected to log.
  vi.spyOn(console, 'error').mockReturnValueOnce()
  // Throws for a single call, so the tests that follow get a working channel.
  page.channel.emit.mockImplementationOnce(() => {
    throw new Error('opener')
  })
  await say('navigateBack')
  expect(heard).toHaveBeenCalledOnce()
})
