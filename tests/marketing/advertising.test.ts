/*
 * Drives the app in a browser to check its advertising: the cover shown at a start, the banner
 * slot that an engine fills, and the install report after a login. Calls to control set what the
 * platform will answer, so they come before the opening, reload or tap that makes the app ask. The
 * start advertisement carries its state from one start to the next in localStorage, which the
 * tests read directly. Where a request or its failure is the proof, the listener is set up before
 * the step that causes it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { control, openApp } from '../app'

const cover = (page: Page) => page.getByRole('dialog', { name: '开屏广告' })
/**
 * Null until the app has written the key. Stored values are strings, hence '1' and not 1 in the
 * expectations.
 */
const nextIndex = (page: Page) => page.evaluate(() => localStorage.getItem('start-advertisement-index'))
const slides = (page: Page) => page.locator('.banner .slide')

/** One slot of the engine, and nothing else. */
const ENGINE_SLOT = { data: [{ id: 1, locationId: 203, resourceFrom: 2, adSlotKey: 'shipper-home-banner' }] }

// The start advertisement gives up after three seconds, which a busy machine may need.
test('each start shows the next advertisement, prepared by the one before', async () => {
  await control('reset')
  await control('start-ads')
  const { page, route, settled, reload } = await openApp()
  await cover(page).getByLabel('发货指南').waitFor()
  await cover(page)
    .getByText(/跳过\s2/)
    .waitFor()
  // No tap comes before this, so the cover has to leave by itself.
  await cover(page).waitFor({ state: 'detached' })
  await expect.poll(() => nextIndex(page)).toBe('1')

  // From here the list can't be had, so the second start can show only what the first one stored.
  // The blob: address below shows that the picture too comes from data held in the browser.
  await control('fail?path=position/list&status=500&times=9')
  await reload()
  expect(await cover(page).getByLabel('货物保障').locator('img').getAttribute('src')).toMatch(/^blob:/)
  await cover(page).getByText(/跳过/).tap()
  // The short limit ties the cover's leaving to the tap rather than to a countdown that runs out.
  await cover(page).waitFor({ state: 'detached', timeout: 1000 })
  await settled()

  // The start without a list showed 货物保障 but didn't move the turn on, so this one shows it again.
  // The index goes to '1' after the first start, stays there through the second, and becomes '2'
  // after the third, which gives the fourth start 推广.
  await control('heal')
  await reload()
  await cover(page).getByLabel('货物保障').waitFor()
  await expect.poll(() => nextIndex(page)).toBe('2')
  await reload()
  await cover(page).getByLabel('推广').tap()
  await expect.poll(route).toBe('/subs/common/web-view/index')
  expect(await page.locator('iframe:visible').getAttribute('src')).toContain('from=ad&plan=901')
})

test('it covers neither a page that a link asked for, nor one in use', async () => {
  await control('start-ads')
  const linked = await openApp({ path: '/pages/home/index' })
  await linked.settled()
  // Null rather than '0': a start through a link doesn't even prepare an advertisement.
  expect(await nextIndex(linked.page)).toBeNull()

  const { page } = linked
  // A promise runs its executor at once, so release is set before anything can call it. The
  // exclamation mark tells TypeScript so.
  let release!: () => void
  const held = new Promise<void>(resolve => (release = resolve))
  // List requests wait on one shared promise. Once it is resolved, later ones pass without delay.
  await page.route('**/position/list/**', route => held.then(() => route.continue()))
  const asked = page.waitForRequest(request => request.postData()?.includes('[200]') === true)
  await linked.reload()
  await asked
  // A key pressed while the answer is still held back makes the page one in use. Pressed after
  // release, it could come too late to keep the cover away.
  await page.keyboard.press('Tab')
  release()
  // Stored data means that the answer has been dealt with. Without this wait, the missing cover
  // could just be one that hasn't come yet. The index '0' then says that advertisements are ready
  // and none has had its turn.
  await page.waitForFunction(() => localStorage.getItem('start-advertisement-data'))
  expect(await nextIndex(page)).toBe('0')
  expect(await cover(page).count()).toBe(0)
})

test('the engine fills its slot without knowing the login, and a reason sends its ad away', async () => {
  const { page, tap, see, open, settled } = await openApp({
    path: '/subs/settings/about-us/index',
    as: 'owner',
  })
  await settled()
  // With a model, this call sets the content of the answer instead of an error. The app is opened
  // on another page first, so that this and the listener are in place before the profile page asks
  // for its list.
  await control(`fail?path=position/list&model=${JSON.stringify(ENGINE_SLOT)}&times=9`)
  const asked = page.waitForRequest('**/ad-query')
  await open('/pages/profile/index')
  const request = await asked
  expect(request.headers()).not.toHaveProperty('authorization')
  // Comparing the list of keys makes an additional field fail the test, which toMatchObject would
  // let through.
  expect(Object.keys(request.postDataJSON())).toEqual(['requestId', 'slot', 'app', 'device', 'user'])
  await tap('广告')
  await see('为什么不想看这条广告？')
  await tap('与我无关')
  await page.locator('.banner').waitFor({ state: 'detached' })
})

test("an advertiser's picture that can't be had takes no turn", async () => {
  const { page, open, settled } = await openApp({ path: '/subs/settings/about-us/index', as: 'owner' })
  await settled()
  await control(`fail?path=position/list&model=${JSON.stringify(ENGINE_SLOT)}&times=9`)
  await page.route('**/tall-fuel.png**', route => route.abort())
  const failed = page.waitForEvent('requestfailed', request => request.url().includes('tall-fuel'))
  await open('/pages/profile/index')
  // The banner is also absent before its list arrives, so a check for its absence would pass too
  // early. The failed picture shows that the slot had been filled by then.
  await failed
  await page.locator('.banner').waitFor({ state: 'detached' })
})

test('the banner does not wait for a slow engine', async () => {
  const { page, settled, reload } = await openApp({ as: 'owner' })
  await settled()
  // The engine answers only once the platform's three slides show.
  await page.route('**/ad-query', async route => {
    // Index 2 is the third slide. If the banner waited for the engine, the two would wait for each
    // other and the count below would never reach 4, three slides of the platform and one of the
    // engine.
    await slides(page).nth(2).waitFor({ state: 'attached' })
    await route.continue()
  })
  await reload()
  await expect.poll(() => slides(page).count(), { timeout: 15_000 }).toBe(4)
})

test('a login with its consent has the install reported, without token and signature', async () => {
  const { page, fill, tap } = await openApp({ path: '/subs/login/login/index' })
  await fill('请输入用户名', 'owner')
  await fill('请输入密码', 'owner123')
  await tap('登录')
  // The agreement was not ticked, so the login asks for it, and this tap both consents and logs
  // in.
  await tap('同意并登录')
  const answer = await page.waitForResponse('**/ad-activation/shipper', { timeout: 30_000 })
  expect(await answer.json()).toMatchObject({ succeed: true })
  // The report follows a login, so a token exists by now and has to be left out on purpose.
  expect(answer.request().headers()).not.toHaveProperty('authorization')
  expect(answer.request().postDataJSON()).not.toHaveProperty('sign')
})
