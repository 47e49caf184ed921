/*
 * Opens the web view of the app on an address at the app's own port, acts inside the embedded page
 * and checks which app pages are stacked afterwards. Covered pages stay in the document, marked
 * inert, so the locators look for the frame on the page that is not, while routes lists them all
 * in document order.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp } from './app'

const BENEFITS = '/h5/campaign/app/index.html#/pages/benefit-center/benefit-tab/index'

/** The app, and what its web view shows: an address of the outside world, on this host. */
async function openWebView(address = BENEFITS, host = 'http://127.0.0.1', more = '') {
  const app = await openApp({ as: 'owner' })
  // The address has a # and slashes of its own, and is encoded to survive as a single parameter.
  const url = encodeURIComponent(`${host}:${new URL(app.page.url()).port}${address}`)
  // Changing only the hash moves the running app without a reload, so the home page stays beneath
  // in the history.
  await app.page.evaluate(
    path => (location.hash = path),
    `/subs/common/web-view/index?title=H5&url=${url}${more}`,
  )
  const { page } = app
  return {
    ...app,
    /** A button of the embedded page on top. */
    inFrame: (name: string) =>
      page.frameLocator('[data-route]:not([inert]) iframe').getByRole('button', { name, exact: true }),
    goBack: () => page.evaluate(() => history.back()),
  }
}

const routes = (page: Page) =>
  page
    .locator('[data-route]')
    .evaluateAll(pages => pages.map(page => page.getAttribute('data-route')!.replace(/\/index$/, '')))

const WEB_VIEW = 'subs/common/web-view'

test('a payment ends where it began', async () => {
  const { page, inFrame } = await openWebView()
  await inFrame('购买权益').tap()
  await inFrame('支付成功').waitFor()
  // Read before the tap, as the frame goes away with its page. The same address is fetched at the
  // end to see that the payment is still known there.
  const cashier = await page.locator('[data-route]:not([inert]) iframe').getAttribute('src')
  await inFrame('支付成功').tap()
  await expect.poll(() => routes(page)).toEqual([WEB_VIEW])
  await inFrame('购买权益').waitFor()
  expect(await (await page.request.get(cashier!)).text()).toContain('<p>支付成功</p>')
})

test('an address that is none of the web says so', async () => {
  const { see } = await openWebView('/file', 'ftp://127.0.0.1')
  await see('页面地址无效')
})

test('a stranger’s page learns nothing and moves nothing', async () => {
  const { page, inFrame } = await openWebView(BENEFITS, 'http://stranger.localhost', '&token=T&aid=T')
  await inFrame('返回').tap()
  // Nothing announces a move that does not happen, so a fixed wait gives a wrong one time to show.
  await page.waitForTimeout(300)
  expect(await routes(page)).toEqual([WEB_VIEW])
  expect(await page.locator('iframe').getAttribute('src')).not.toMatch(/[?&](token|aid)=/)
})

test('back leaves a web view at once by its title bar, and step by step by the browser', async () => {
  const { page, inFrame, goBack } = await openWebView()
  await inFrame('购买权益').tap()
  await inFrame('支付成功').waitFor()
  const frame = page.frames().at(-1)!
  // Each step adds an entry to the history that the page shares with its frame, so one step back
  // undoes only step 2.
  for (const step of ['1', '2']) {
    await frame.evaluate(step => location.assign(`/h5/cashier?step=${step}`), step)
    await frame.waitForURL(`**/cashier?step=${step}`)
  }
  await goBack()
  await frame.waitForURL('**/cashier?step=1')
  expect(await routes(page)).toEqual([WEB_VIEW, WEB_VIEW])

  await page.locator('[data-route]:not([inert]) .page-bar').getByRole('button', { name: '返回' }).tap()
  await expect.poll(() => routes(page)).toEqual([WEB_VIEW])
  // A depth of 1 shows that the title bar also passed the entries left by the frame; the next step
  // back then reaches home.
  await expect.poll(() => page.evaluate(() => (history.state as { depth: number }).depth)).toBe(1)
  await goBack()
  await expect.poll(() => routes(page)).toEqual(['pages/home'])
})
