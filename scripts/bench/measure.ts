import type { Browser } from 'playwright-core'
import { newPhone } from '../phone'
import { openUnwatchedPage } from './unwatched-page'

declare global {
  interface Window {
    /** When the element has been drawn and the page is free again, in ms since its start. */
    drawn: (selector: string) => Promise<number>
    firstDrawn: Promise<number>
    tellFirstPage: (nothing: '') => void
  }
}

export const SLOWDOWN = 4
const HOME = '/pages/home/index'
const PAGE = '/subs/login/login/index'

/** Compressed bytes of all that is asked for until the first page is there. An app's pages are elements with a `data-route`. */
export async function measureBytes(browser: Browser, url: string) {
  const page = await newPhone(browser)
  const devTools = await page.context().newCDPSession(page)
  const asked = new Set<string>()
  const sizes = new Map<string, number>()
  devTools.on('Network.requestWillBeSent', ({ requestId }) => asked.add(requestId))
  devTools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) =>
    sizes.set(requestId, encodedDataLength),
  )
  devTools.on('Network.loadingFailed', ({ requestId }) => sizes.set(requestId, 0))
  // The first page is reported over the same connection as the requests, so no later one is counted.
  const askedByThen = new Promise<string[]>(resolve =>
    devTools.once('Runtime.bindingCalled', () => resolve([...asked])),
  )
  await devTools.send('Network.enable')
  await devTools.send('Runtime.enable')
  await devTools.send('Runtime.addBinding', { name: 'tellFirstPage' })
  await page.addInitScript(() =>
    new MutationObserver(() => document.querySelector('[data-route]') && window.tellFirstPage('')).observe(
      document,
      { childList: true, subtree: true },
    ),
  )
  await page.goto(url, { waitUntil: 'commit' })
  await page.locator('[data-route]').waitFor({ state: 'attached' })
  const needed = await askedByThen
  while (!needed.every(id => sizes.has(id))) await page.waitForTimeout(20)
  await page.context().close()
  return { loaded: needed.reduce((sum, id) => sum + sizes.get(id)!, 0) }
}

/** How long the app takes, in ms. */
export async function measureSpeed(browser: Browser, url: string) {
  const page = await visit(browser, url, SLOWDOWN)
  const firstTab = await page.evaluate(() => window.firstDrawn)
  // Gives the app time to load what it loads when idle.
  await page.evaluate(() => new Promise(resolve => setTimeout(resolve, 1000)))
  const openPage = await open(page, PAGE)
  await open(page, HOME)
  const openAgain = await open(page, PAGE)
  await page.close()
  return { firstTab, openPage, openAgain }
}

/**
 * What stays in memory when pages are closed: bytes in use, and the elements that 100 pages leave behind.
 * Counted only after some 100 pages, until when the browser's own caches still grow.
 */
export async function measureMemory(browser: Browser, url: string) {
  const page = await visit(browser, url)
  await page.evaluate(() => window.firstDrawn)
  const after = async (pages: number) => {
    for (let opened = 0; opened < pages; opened++) {
      await open(page, PAGE)
      await open(page, HOME)
    }
    // The first collection frees objects that held others, so there is a second.
    await page.send('HeapProfiler.collectGarbage')
    await page.evaluate(() => new Promise(resolve => setTimeout(resolve, 100)))
    await page.send('HeapProfiler.collectGarbage')
    const { usedSize } = await page.send('Runtime.getHeapUsage')
    return { bytes: usedSize, elements: (await page.send('Memory.getDOMCounters')).nodes }
  }
  const after200 = await after(200)
  const after300 = await after(100)
  await page.close()
  return { after200: after200.bytes, after300: after300.bytes, left: after300.elements - after200.elements }
}

type VisitedPage = Awaited<ReturnType<typeof visit>>

async function visit(browser: Browser, url: string, slowdown = 1) {
  const page = await openUnwatchedPage(browser)
  await page.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  await page.send('Page.addScriptToEvaluateOnNewDocument', { source: `(${watchDrawing})()` })
  await page.send('Page.navigate', { url })
  return page
}

/** Runs in the page, before the app. */
export function watchDrawing() {
  window.drawn = selector =>
    new Promise((resolve, reject) => {
      const patience = setTimeout(() => reject(new Error(`${selector} doesn't show`)), 20_000)
      new MutationObserver((_changes, observer) => {
        if (!document.querySelector(selector)) return
        observer.disconnect()
        clearTimeout(patience)
        requestAnimationFrame(() => setTimeout(() => resolve(performance.now())))
      }).observe(document, { childList: true, subtree: true })
    })
  window.firstDrawn = window.drawn('[data-route]')
}

/** An address typed into the running app closes what is open and opens its page. Gives the ms until it is drawn. */
const open = (page: VisitedPage, path: string) =>
  page.evaluate(async path => {
    const start = performance.now()
    const drawn = window.drawn(`[data-route="${path.slice(1)}"]`)
    location.hash = path
    return (await drawn) - start
  }, path)
