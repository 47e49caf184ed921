/*
 * Follows embedded pages that talk to the app by messages: paying, going back, asking for a
 * permission, moving between hosts. `openWebView` enters by address and `watchWebView` adds the
 * finders, also to an app that reached its web view by tapping. Pages beneath the top one stay in
 * the document but are inert, so the finders look past them, while `routes` lists the whole stack.
 * Tests that expect no movement wait a moment before they read it.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp, PLAIN_HOST } from '../app'
import type { App } from '../bad-day'
import { unfold } from '../outside'

const BENEFITS = '/h5/campaign/app/index.html#/pages/benefit-center/benefit-tab/index'
const FACE_CHECK = '/h5/campaign/app/index.html#/pages/live-certification/index'

/** The app, and what its web view shows: an address of the outside world, on this host. */
async function openWebView(address = BENEFITS, host = 'http://127.0.0.1', more = '') {
  // Starts the app first and then changes the hash, so the home page lies behind the web view in
  // the browser's history.
  const app = await openApp({ as: 'owner' })
  const url = encodeURIComponent(`${host}:${new URL(app.page.url()).port}${address}`)
  await app.page.evaluate(
    path => (location.hash = path),
    `/subs/common/web-view/index?title=H5&url=${url}${more}`,
  )
  return watchWebView(app)
}

/**
 * `inFrame` looks for the top page anew at each use. `embedded` returns one particular frame,
 * which a test can go on using after another page has covered it.
 */
function watchWebView(app: App) {
  const { page } = app
  return {
    ...app,
    /** A button of the embedded page on top. */
    inFrame: (name: string) =>
      page.frameLocator('[data-route]:not([inert]) iframe').getByRole('button', { name, exact: true }),
    /** The embedded page on top, once it is there. */
    embedded: async () => {
      const element = await page.locator('[data-route]:not([inert]) iframe').elementHandle()
      const frame = (await element!.contentFrame())!
      // A new frame begins at an empty address; a script run there would be lost when the real
      // page arrives.
      await frame.waitForURL(/^http/)
      return frame
    },
  }
}

/**
 * A web view entered by address stands here alone, as `subs/common/web-view`. The one opened from
 * the profile has `pages/profile` before it.
 */
const routes = (page: Page) =>
  page
    .locator('[data-route]')
    .evaluateAll(pages => pages.map(page => page.getAttribute('data-route')!.replace(/\/index$/, '')))

const WEB_VIEW = 'subs/common/web-view'

// The second address merely mentions the face check, as a parameter, so searching the address for
// it would hand out the camera wrongly.
test.each([
  ['the face check', FACE_CHECK, true],
  ['no other page', `${BENEFITS}?backUrl=${FACE_CHECK}`, false],
])('%s keeps the camera when it goes on at another host', async (_, address, hasCamera) => {
  const { page, embedded } = await openWebView(address)
  const frame = await embedded()
  const elsewhere = `http://${PLAIN_HOST}:${new URL(page.url()).port}/h5/face-check`
  await frame.evaluate(url => location.assign(url), elsewhere)
  await frame.waitForURL(elsewhere)
  // Asks the browser what the document at the new host may do. Passed as text because TypeScript's
  // types don't know `featurePolicy`.
  expect(await frame.evaluate("document.featurePolicy.allowsFeature('camera')")).toBe(hasCamera)
})

test('a payment ends where it began', async () => {
  const { page, inFrame } = await openWebView()
  await inFrame('购买权益').tap()
  await inFrame('确认支付').waitFor()
  // Read before paying, as the cashier closes afterwards and its address is needed for asking it
  // about the payment.
  const cashier = await page.locator('[data-route]:not([inert]) iframe').getAttribute('src')
  await inFrame('确认支付').tap()
  await expect.poll(() => routes(page)).toEqual([WEB_VIEW])
  await inFrame('购买权益').waitFor()
  expect(await (await page.request.get(cashier!)).text()).toContain('<p>支付成功</p>')
})

test('two payments at once open one cashier', async () => {
  const { page, inFrame, embedded } = await openWebView()
  await inFrame('购买权益').waitFor()
  await (
    await embedded()
  ).evaluate(async () => {
    const buy = async () => (await fetch('/h5/campaign/buy', { method: 'POST' })).json()
    // Both orders are fetched before the first message goes out, so the messages follow each other
    // directly. Two web views are right here, the shop and one cashier; a third would be a second
    // cashier.
    for (const message of [await buy(), await buy()]) parent.postMessage(message, '*')
  })
  await inFrame('确认支付').waitFor()
  await page.waitForTimeout(300)
  expect(await routes(page)).toEqual([WEB_VIEW, WEB_VIEW])
})

test('an address that is none of the web says so', async () => {
  const { see } = await openWebView('/file', 'ftp://127.0.0.1')
  await see('页面地址无效')
})

test('a stranger’s page learns nothing and moves nothing', async () => {
  const { page, inFrame } = await openWebView(BENEFITS, 'http://stranger.localhost', '&token=T&aid=T')
  await unfold(page.frameLocator('iframe'))
  // This button asks the app to go back, which it does for its own pages but not for this host.
  await inFrame('返回').tap()
  await page.waitForTimeout(300)
  expect(await routes(page)).toEqual([WEB_VIEW])
  expect(await page.locator('iframe').getAttribute('src')).not.toMatch(/[?&](token|aid)=/)
})

/** The embedded page goes on to another one. */
async function goOn(frame: Frame, step: string) {
  // The step goes in front of the `#`, which makes the browser load a new document. A change
  // behind it would stay within the same one.
  await frame.evaluate(address => location.assign(address), BENEFITS.replace('#', `?step=${step}#`))
  await frame.waitForURL(`**?step=${step}#**`)
}

test('back leaves a web view at once by its title bar, and step by step by the browser', async () => {
  const { page, inFrame, embedded, back } = await openWebView()
  const benefits = await embedded()
  await goOn(benefits, '1')
  await goOn(benefits, '2')

  await inFrame('购买权益').tap()
  await inFrame('确认支付').waitFor()
  await back()
  await expect.poll(() => routes(page)).toEqual([WEB_VIEW])
  // The first back closed the cashier, and this one moves the page inside from step 2 to step 1.
  await back()
  await benefits.waitForURL('**?step=1#**')

  await inFrame('购买权益').tap()
  await inFrame('确认支付').waitFor()
  await goOn(await embedded(), '3')
  await page.locator('[data-route]:not([inert]) .page-bar').getByRole('button', { name: '返回' }).tap()
  // The cashier had moved on to step 3, and its title bar has to pass over that entry as well.
  // Depth 1 is the benefits page again, from which two more backs lead through its first address
  // to the home page.
  await expect.poll(() => page.evaluate(() => (history.state as { depth: number }).depth)).toBe(1)
  await back()
  await benefits.waitForURL(url => !url.search)
  expect(await routes(page)).toEqual([WEB_VIEW])
  await back()
  await expect.poll(() => routes(page)).toEqual(['pages/home'])
})

test('a page that fails on its way can be loaded again, and left at once', async () => {
  const { page, see, tap, inFrame, embedded, back } = await openWebView()
  const benefits = await embedded()
  await goOn(benefits, '1')
  await page.context().setOffline(true)
  // Delayed so that `evaluate` returns first; a reload during the call would destroy the context
  // it runs in.
  await benefits.evaluate(() => void setTimeout(() => location.reload()))
  await see('网络连接超时，请检查网络')
  await page.context().setOffline(false)
  await tap('知道了')
  await tap('重新加载')
  await inFrame('购买权益').waitFor()
  // One back is enough although the page had gone on to step 1: loading again leaves no steps
  // behind.
  await back()
  await expect.poll(() => routes(page)).toEqual(['pages/home'])
})

test('a covered page moves nothing', async () => {
  const { page, inFrame, embedded } = await openWebView()
  const benefits = await embedded()
  await inFrame('购买权益').tap()
  await inFrame('确认支付').waitFor()
  // Sent from the frame beneath the cashier. Were it obeyed, one of the two web views would close.
  await benefits.evaluate(() => parent.postMessage({ type: 'navigateBack' }, '*'))
  await page.waitForTimeout(300)
  expect(await routes(page)).toEqual([WEB_VIEW, WEB_VIEW])
})

test('an answer reaches the page on whichever host of the platform it is now', async () => {
  const { tap, embedded } = await openWebView('/account-deletion-result', 'http://localhost')
  const frame = await embedded()
  // Not awaited here, since it resolves only after the permission is given below. The listener is
  // added before the question is sent, so the answer can't slip by.
  const answer = frame.evaluate(
    () =>
      new Promise(resolve => {
        addEventListener('message', ({ data }) => resolve(data))
        parent.postMessage({ type: 'requestPermission', data: { permissionType: 'album' } }, '*')
      }),
  )
  await tap('允许')
  expect(await answer).toEqual({
    type: 'permissionResult',
    data: { permissionType: 'album', granted: true },
  })
})

test('the shop shows new counts after a payment, and is as it was left after all else', async () => {
  const app = await openApp({ as: 'owner', path: '/pages/profile/index' })
  const { page, inFrame, embedded, back } = watchWebView(app)
  const counts = (left: number) => page.frameLocator('iframe').getByText(`剩余 ${left} 次`).waitFor()
  const atShop = () => expect.poll(() => routes(page)).toEqual(['pages/profile', WEB_VIEW])
  await app.tap('权益商城')
  await counts(2)
  // A mark that lives in the loaded document alone. Finding it after leaving the cashier unpaid
  // proves that the shop wasn't loaded again.
  await (await embedded()).evaluate(() => void (document.title = '看过'))
  await inFrame('购买权益').tap()
  await inFrame('确认支付').waitFor()
  await back()
  await atShop()
  expect(await (await embedded()).title()).toBe('看过')

  await inFrame('购买权益').tap()
  await inFrame('确认支付').tap()
  await atShop()
  // The payment adds 20 to the 2 from before, so the shop has to fetch its counts anew this time.
  await counts(22)
})
