/*
 * Runs the app where a service worker keeps the start page in a cache, and checks when that copy
 * is served, replaced or given up. The tests of the kept page first wait until the worker is
 * ready, then load `/` again with a query. They judge by whether the worker gave the response, by
 * the version in the page's meta tag, or by what the page shows. A newer page on the server is
 * made by rewriting the real one on its way. The last tests start the app with a `shortcut` query,
 * first as the manifest gives it and then as a visitor would.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { globalTracker } from '../../src/utils/track'
import { openApp } from '../app'

const SETTINGS = '/subs/settings/index'
const LOGIN = '/subs/login/login/index'

/** Opens the app as its user does, on a phone that has kept its page. */
async function openKeptApp() {
  const app = await openApp({ as: 'owner', keepsApp: true })
  // Without an active worker the next start could still come from the network.
  await app.page.evaluate(() => navigator.serviceWorker.ready)
  return app
}

/** Starts the app anew, and tells whether its page came from the phone. */
async function startAgain(page: Page, query = 'again') {
  // A query that differs from the present address forces a full load. If only the hash changed,
  // `goto` would give null and `answer!` would not hold.
  const answer = await page.goto(new URL(`/?${query}`, page.url()).href)
  await page.locator('[data-route]').first().waitFor()
  return answer!.fromServiceWorker()
}

const version = (page: Page) => page.locator('meta[name="app-version"]').getAttribute('content')

test('the app starts from the page that the phone has kept, and without a network says so', async () => {
  const { page, see, tap, gone } = await openKeptApp()
  expect(await startAgain(page, 'token=secret')).toBe(true)
  const kept = await page.evaluate(async () =>
    (await (await caches.open('app-page')).keys()).map(({ url }) => url),
  )
  // The start with a token must not add an entry of its own, or the token would stay in the cache.
  // One key without a query serves every start.
  expect(kept).toEqual([new URL('/', page.url()).href])

  await page.context().setOffline(true)
  expect(await startAgain(page)).toBe(true)
  await see('加载失败')
  await page.context().setOffline(false)
  await tap('重试')
  await gone('加载失败')
})

/** From now on the server has a newer page. */
const release = (page: Page) =>
  page.context().route(
    ({ pathname }) => pathname === '/',
    async route => {
      const page = await route.fetch()
      // The pattern has one group, so `$199.0.0` reads as `$1` followed by `99.0.0`, and
      // `content="` stays in front of the new version.
      await route.fulfill({
        response: page,
        body: (await page.text()).replace(/(app-version" content=")[^"]+/, '$199.0.0'),
      })
    },
  )

test('a newer page on the server is the next to start', async () => {
  const { page } = await openKeptApp()
  await release(page)
  expect(await version(page)).not.toBe('99.0.0')
  await startAgain(page)
  // The first start after the release still shows the kept page.
  expect(await version(page)).not.toBe('99.0.0')
  // A running page keeps its version, so each poll has to start the app again until the newer copy
  // has been stored.
  await expect
    .poll(() => startAgain(page).then(() => version(page)), { timeout: 20_000, interval: 1000 })
    .toBe('99.0.0')
})

test('a full phone starts the newest page, though it can’t keep it', async () => {
  const { page } = await openKeptApp()
  const browser = await page.context().newCDPSession(page)
  // One byte of quota makes storing fail, so it is set before the release. The very first start
  // must then show 99.0.0, unlike in the test before.
  await browser.send('Storage.overrideQuotaForOrigin', { origin: new URL(page.url()).origin, quotaSize: 1 })
  await release(page)
  await startAgain(page, 'fresh')
  expect(await version(page)).toBe('99.0.0')
  await startAgain(page)
  expect(await version(page)).toBe('99.0.0')
})

test('a kept page whose files are gone gives way to the newest, and opens what was asked for', async () => {
  const { page, see } = await openKeptApp()
  await page.evaluate(async () => {
    const shelf = await caches.open('app-page')
    const html = await (await shelf.match('/'))!.text()
    // A Response made from a string is plain text by default, and the browser would show the
    // source instead of the page.
    const headers = { 'content-type': 'text/html' }
    // Only the first match is replaced, which is enough for the kept page to name a file that
    // doesn't exist.
    await shelf.put('/', new Response(html.replace(/assets\/index-/, 'assets/gone-'), { headers }))
  })
  await page.goto(new URL(`/?again#${SETTINGS}`, page.url()).href)
  await see('修改账号密码')
  expect(new URL(page.url()).search).toBe('')
})

/** What this start has told the analytics of a shortcut. */
const trackedShortcut = (page: Page) =>
  page.evaluate(() => {
    const { events } = (window as unknown as { $krvoTrack: typeof globalTracker }).$krvoTrack
    return events.find(({ event }) => event === 'cargo_shortcut_Click')?.properties.shortcut
  })

test('the icon of the installed app opens three pages', async () => {
  const { page, route } = await openKeptApp()
  const browser = await page.context().newCDPSession(page)
  const { data, errors } = await browser.send('Page.getAppManifest')
  expect(errors).toEqual([])
  const addresses = JSON.parse(data!).shortcuts.map(({ url }: { url: string }) => url)
  const opened = []
  for (const address of addresses) {
    await startAgain(page, address.split('?')[1])
    opened.push([await trackedShortcut(page), await route()])
  }
  expect(opened).toEqual([
    ['运单', '/pages/waybill/index'],
    ['历史货源', '/subs/home/history-list/index'],
    ['发货', '/pages/home/index'],
  ])
})

// The second row passes the path of a real page, to show that a shortcut's value isn't simply
// followed as an address.
test.each([
  ['a visitor logs in first', 'waybill', LOGIN],
  ['an unknown one opens the home', LOGIN, '/pages/home/index'],
])('from the menu of the icon, %s', async (_, shortcut, page) => {
  const app = await openApp()
  await startAgain(app.page, `shortcut=${encodeURIComponent(shortcut)}`)
  expect(await app.route()).toBe(page)
})
