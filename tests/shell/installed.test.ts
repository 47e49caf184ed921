import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp } from '../app'

const SETTINGS = '/subs/settings/index'

/** Opens the app as its user does, on a phone that has kept its page. */
async function openKeptApp() {
  const app = await openApp({ as: 'owner', keepsApp: true })
  await app.page.evaluate(() => navigator.serviceWorker.ready)
  return app
}

/** Starts the app anew, and tells whether its page came from the phone. */
async function startAgain(page: Page, path = '') {
  const answer = await page.goto(new URL(`/?again#${path}`, page.url()).href)
  await page.locator('[data-route]').first().waitFor()
  return answer!.fromServiceWorker()
}

test('the app starts from the page that the phone has kept, also without a network', async () => {
  const { page, see } = await openKeptApp()
  expect(await startAgain(page)).toBe(true)
  await page.context().setOffline(true)
  expect(await startAgain(page)).toBe(true)
  await see('网络异常，请稍后再试')
})

test('a kept page whose files are gone gives way to the newest, and opens what was asked for', async () => {
  const { page, see, route } = await openKeptApp()
  await page.evaluate(async () => {
    const shelf = await caches.open('app-page')
    const [address] = await shelf.keys()
    const html = await (await shelf.match(address!))!.text()
    const headers = { 'content-type': 'text/html' }
    await shelf.put(
      address!,
      new Response(html.replace(/assets\/index-\w+/, 'assets/index-gone'), { headers }),
    )
  })
  await page.goto(new URL(`/?again#${SETTINGS}`, page.url()).href)
  await see('修改账号密码')
  expect(await route()).toBe(SETTINGS)
  expect(new URL(page.url()).search).toBe('')
})
