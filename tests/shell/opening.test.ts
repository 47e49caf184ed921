/*
 * Checks what a user meets when files of the app fail to come, hang or can't be read. Most tests
 * open a sound app, let `trouble` intercept its later requests, and then follow the offered way
 * on: another try, a reload, or giving up. For a page's own script a broken connection leads to
 * another try, while a 404 leads to a reload. The function that `trouble` returns lets requests
 * through again, but those that failed stay failed until the app asks anew.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { blankPhone, openApp } from '../app'
import { actOnFirstCard } from '../goods/card-actions'

const HOME = '/pages/home/index'
const SETTINGS = '/subs/settings/index'
/**
 * The lookahead spares files named `index-`: `/assets/index-a1.js` doesn't match and
 * `/assets/other-a1.js` does. So the app itself can start while the pages it loads later fail.
 */
const SCRIPTS = /\/assets\/(?!index-)[^/]+\.js$/
const STYLES = /\/assets\/(?!index-)[^/]+\.css$/

type App = Awaited<ReturnType<typeof openApp>>

/** Troubles the app's own files, once those under way have come, until the function it gives is called. */
async function trouble(
  { page, settled }: App,
  files: RegExp,
  answer: (route: Route) => unknown = route => route.abort(),
) {
  await settled()
  await page.route(files, answer)
  return () => page.unroute(files)
}

/** Starts the app anew at a page, without waiting for it. */
const startAt = (page: Page, path: string) =>
  page.goto(new URL(`/?again#${path}`, page.url()).href, { waitUntil: 'commit' })

/**
 * The mark belongs to the document's body, so a reload loses it and a move within the app doesn't.
 */
const mark = (page: Page) => page.evaluate(() => void (document.body.dataset.marked = 'yes'))
const wasReloaded = (page: Page) => page.evaluate(() => !document.body.dataset.marked)

/** The page is there, with its styles. */
async function expectSettings({ page, see }: App) {
  await see('修改账号密码')
  const height = await page.getByRole('button', { name: '退出登录' }).evaluate(button => button.clientHeight)
  // The text would show without styles as well, so the height of the button tells that they are in
  // force.
  expect(height).toBeGreaterThan(40)
}

test.each([
  ['scripts', SCRIPTS],
  ['styles', STYLES],
])('a page whose %s did not come opens at another try, without a reload', async (_, files) => {
  const app = await openApp({ as: 'owner' })
  const mend = await trouble(app, files)
  await mark(app.page)
  await app.open(SETTINGS)
  // The files are still held back here, so this try has to fail and bring the message up again.
  await app.tap('重试')
  await app.see('页面加载失败')
  await mend()
  await app.tap('重试')
  await expectSettings(app)
  expect(await wasReloaded(app.page)).toBe(false)
})

test('who gives a failed page up stays where they were, and can open it later', async () => {
  const app = await openApp({ as: 'owner' })
  const mend = await trouble(app, SCRIPTS)
  await app.open(SETTINGS)
  await app.tap('取消')
  await app.gone('页面加载失败')
  expect(await app.route()).toBe(HOME)
  await mend()
  // The earlier failure must not be remembered, or the page would stay closed although its files
  // can now be had.
  await app.open(SETTINGS)
  await expectSettings(app)
})

test('when the build has changed, a reload is offered', async () => {
  const app = await openApp({ as: 'owner' })
  const { page, open, see, tap, route } = app
  await trouble(app, SCRIPTS, route => route.fulfill({ status: 404 }))
  await mark(page)
  await open(SETTINGS)
  await see('应用已更新')
  // The wait for `load` begins before the tap, as a quick reload could otherwise pass unnoticed.
  await Promise.all([page.waitForEvent('load'), tap('重新加载')])
  expect([await wasReloaded(page), await route()]).toEqual([true, HOME])
})

test('a sheet that only the last build had offers a reload at each tap, and holds nothing up', async () => {
  const app = await openApp({ as: 'owner', path: '/pages/waybill/index' })
  const { page, tap, see, gone } = app
  await trouble(app, SCRIPTS, route => route.fulfill({ status: 404 }))
  // Each button comes twice, because a first failure must not leave a later tap without an answer.
  for (const name of [/^筛选/, '支付运费', /^筛选/, '支付运费']) {
    await page.getByRole('button', { name }).first().tap()
    await see('应用已更新')
    await tap('取消')
    await gone('应用已更新')
  }
})

test('who gives up the page that an action leads to isn’t told that it has failed', async () => {
  const app = await openApp({
    as: 'owner',
    path: `/subs/home/history-list/index?goodsId=${SOURCES.twoQuotes}`,
  })
  await app.settled()
  await trouble(app, SCRIPTS, route => route.fulfill({ status: 404 }))
  await actOnFirstCard(app, '修改')
  await app.see('应用已更新')
  await app.tap('取消')
  await app.settled()
  // The attribute is percent-encoded and has to be decoded before the text can be found in it. If
  // it is absent, an empty text passes.
  const toasts = await app.page.locator('html').getAttribute('data-toasts')
  expect(decodeURIComponent(toasts ?? '')).not.toContain('失败')
})

test('back gives up a page whose code hangs, which stays closed when the code comes', async () => {
  const path = '/subs/car-rent-manage/index'
  const app = await openApp({ as: 'owner', path })
  const { page } = app
  const held: Route[] = []
  // The requests are kept without an answer, so they neither fail nor finish until they are
  // continued below.
  await trouble(app, SCRIPTS, route => void held.push(route))
  const progress = page.getByRole('progressbar', { name: '正在打开' })
  await app.tap('租车管理')
  await progress.waitFor()
  await app.back()
  await progress.waitFor({ state: 'detached' })
  await Promise.all(held.map(route => route.continue()))
  // Nothing is meant to happen now, so there is no event to wait for, only time in which the late
  // code could wrongly open its page.
  await page.waitForTimeout(500)
  expect(await app.route()).toBe(path)
  // One step leads home, which shows that the abandoned page left no entry in the history.
  await app.back()
  await expect.poll(app.route).toBe(HOME)
})

// The third row breaks the connection like the first but offers a reload, since it is the app's
// own script that is missing and not a page's.
test.each([
  ['its first page', SCRIPTS, (route: Route) => route.abort(), '重试'],
  ['the build it knows', SCRIPTS, (route: Route) => route.fulfill({ status: 404 }), '重新加载'],
  ['its own script', /\/assets\/index-[^/]+\.js$/, (route: Route) => route.abort(), '重新加载'],
])(
  'a start without %s says so, and goes on to the page it was meant for',
  async (_, files, answer, action) => {
    const app = await openApp({ as: 'owner' })
    const mend = await trouble(app, files, answer)
    await startAt(app.page, SETTINGS)
    await app.see(action)
    await mend()
    await app.tap(action)
    await expectSettings(app)
  },
)

test('a browser too old for the script is told so', async () => {
  const { page } = await openApp()
  const old = await blankPhone()
  // The body is a syntax error, so the script never runs, as in a browser that can't parse it. The
  // message therefore has to come from outside that script.
  await old.route(/\/assets\/index-/, route =>
    route.fulfill({ contentType: 'text/javascript', body: 'unreadable script' }),
  )
  await old.goto(page.url())
  await old.getByText('浏览器版本过低，请更新浏览器或手机系统').waitFor()
  await old.context().close()
})

test('a visitor sees the whole home without any file but those of the start', async () => {
  const app = await openApp()
  // An empty handler leaves these requests hanging, so any text that depended on one of them would
  // not appear.
  await trouble(app, /\/assets\/(?!index-)/, () => {})
  await startAt(app.page, HOME)
  // `startAt` returns before the app has run. The query vanishing shows that the new start is at
  // work.
  await app.page.waitForURL(url => !url.search)
  for (const text of ['专业版', '在哪装货？', '业务类型', '立即登录', '我的'])
    await app.page.getByText(text).waitFor()
})
