import type { Browser, Page, Route } from 'playwright-core'
import { afterAll, afterEach, beforeAll, beforeEach, expect } from 'vitest'
import { launchBrowser, newPhone, startAddress, TOP_PAGE } from '../scripts/phone'
import type { PhoneOptions } from '../scripts/phone'
import { serveApp } from '../scripts/serve'
import { watchFaults, watchLoading } from '../scripts/watch-page'
import { FAULTS } from './faults'
import { noteToasts, see, shown } from './seeing'
import { typeInto } from './typing'

type Role = Parameters<Page['getByRole']>[0]

const TAB_PAGES = { 发货: 'home', 订单: 'carrier-order', 运单: 'waybill', 收货: 'receive', 我的: 'profile' }
/** Nobody looks at a walk's screen, and a sharp one has four times the pixels to draw. */
const PIXEL_RATIO = 1
/** A name for this machine that no browser takes for safe, as another phone's isn't. */
export const PLAIN_HOST = 'phone.test'

let browser: Browser
let server: Awaited<ReturnType<typeof serveApp>>
let hasTapGuard = false
const phones = new Set<Page>()
const faults: string[] = []

/** Gives the file that is being read a browser and a sandbox, and each of its walks a clean start. */
export function prepareWalks() {
  beforeAll(async () => {
    ;[server, browser] = await Promise.all([
      serveApp({ from: 'build' }),
      launchBrowser(`--host-resolver-rules=MAP ${PLAIN_HOST} 127.0.0.1`),
    ])
  })
  beforeEach(() => server.reset())
  afterEach(async () => {
    hasTapGuard = false
    await Promise.all([...phones].map(putAway))
    phones.clear()
    expect(
      [...faults.splice(0), ...server.missing],
      `${FAULTS}, or operations that the sandbox lacks`,
    ).toEqual([])
  })
  afterAll(() => Promise.all([server.close(), browser.close()]))
}

/** An answer that a route changes may still be on its way, and would fail with the phone that it is for. */
async function putAway(phone: Page) {
  const context = phone.context()
  const routed = [context, ...context.pages()]
  await Promise.all(routed.map(one => one.unrouteAll({ behavior: 'ignoreErrors' })))
  await context.close()
}

/**
 * For a walk that taps twice, before it opens the app. In all others what appears takes taps at once, which saves
 * them a wait at every page and dialog.
 */
export const keepTapGuard = () => void (hasTapGuard = true)

function dropTapGuard() {
  const sheet = new CSSStyleSheet()
  sheet.replaceSync(':root { --tap-guard: 0s !important }')
  document.adoptedStyleSheets.push(sheet)
}

/** A phone that isn't at the app. Whoever takes it closes it, or leaves that to the end of the file. */
export const blankPhone = ({ size, keepsApp, hasTouch }: PhoneOptions = {}) =>
  newPhone(browser, { size, keepsApp, hasTouch, pixelRatio: PIXEL_RATIO })

/** A new phone with the app open on it, and what a person does with it. Within one test all phones share the sandbox. */
export async function openApp(options: PhoneOptions = {}, url = server.url) {
  const page = await blankPhone(options)
  phones.add(page)
  watchFaults(page, fault => faults.push(fault))
  const settled = watchLoading(page)
  await noteToasts(page.context())
  if (!hasTapGuard) await page.context().addInitScript(dropTapGuard)
  await page.goto(await startAddress(url, options))
  await page.locator('[data-route]').first().waitFor()

  return {
    page,
    /** Waits until the app has all it asked for, so that a fault meant for the next request doesn't meet one of these. */
    settled,
    tap: (name: string, role: Role = 'button') => page.getByRole(role, { name, exact: true }).tap(),
    /** Taps the first such text that shows, such as the label of a row. */
    tapText: (text: string) => shown(page, text).tap(),
    /** Types into the field that shows with this placeholder. */
    fill: (placeholder: string, text: string) =>
      typeInto(page.getByPlaceholder(placeholder, { exact: true }).filter({ visible: true }), text),
    /** The phone's back key. Not `page.goBack()`, which may fall into the app's own step through the history. */
    back: () =>
      page.evaluate(async () => {
        while (document.documentElement.hasAttribute('data-history-moving'))
          await new Promise(resolve => setTimeout(resolve, 20))
        history.back()
      }),
    /** Loads the app anew. The app's own step through the history, soon after a dialog has closed, would cancel that. */
    async reload(options?: Parameters<Page['reload']>[0]) {
      await page.locator('html:not([data-history-moving])').waitFor({ state: 'attached' })
      await page.reload(options)
    },
    /**
     * Keeps the next request to this path back, however long the walk takes meanwhile. `held` gives it, to be continued
     * or answered.
     */
    async hold(path: string) {
      let take!: (request: Route) => void
      const held = new Promise<Route>(resolve => (take = resolve))
      await page.route(url => url.pathname.includes(path), take, { times: 1 })
      return { held }
    },
    /** Taps a tab of the app, and waits for its page. */
    async toTab(name: keyof typeof TAB_PAGES) {
      await page.getByRole('navigation').getByRole('button', { name }).tap()
      await page.locator(`${TOP_PAGE}[data-route="pages/${TAB_PAGES[name]}/index"]`).waitFor()
    },
    /** Starts over at another page, as the same user. */
    open: (path: string) => page.evaluate(path => void (location.hash = path), path),
    /** Waits until the text shows. A toast counts even when it has gone, until the next tap or key. */
    see: (text: string) => see(page, text),
    /** Waits until the text shows nowhere. */
    gone: (text: string) => shown(page, text).waitFor({ state: 'detached' }),
    /** The path of the page that shows, as `openApp` takes it: `await expect.poll(route).toBe('/pages/home/index')`. */
    route: async () => `/${await page.locator(TOP_PAGE).getAttribute('data-route')}`,
    /** The texts of all that has this role on the page that shows. */
    texts: (role: Role) => page.getByRole(role).allInnerTexts(),
    tabs: () => page.getByRole('navigation').getByRole('button').allInnerTexts(),
  }
}

/** Tells the sandbox to do something wrong, such as "fail?path=/dict/&status=500". */
export async function control(command: string) {
  const answer = await fetch(`${server.outsideUrl}/control/${command}`)
  if (!answer.ok) throw new Error(`${command}: ${answer.status}`)
}
