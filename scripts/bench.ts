import type { Browser, CDPSession, Page } from 'playwright-core'
import { build } from 'vite'
import { serveEmptyPage } from './empty-page'
import { launchBrowser, newPhone } from './phone'
import { serveApp } from './serve'

declare global {
  interface Window {
    /** When the element has been drawn and the page is free again, in ms since its start. */
    drawn: (selector: string) => Promise<number>
    firstDrawn: Promise<number>
  }
}

const RUNS = 9
const SLOWDOWN = 4
const HOME = '/pages/home/index'
const PAGE = '/subs/login/login/index'

await build({ logLevel: 'warn' })
const [app, emptyPage, browser] = await Promise.all([
  serveApp({ from: 'build' }),
  serveEmptyPage(),
  launchBrowser(),
])
const runs: { app: Measures; empty: Measures }[] = []
for (let run = 0; run < RUNS; run++) {
  runs.push({ app: await measure(browser, app.url), empty: await measure(browser, emptyPage.url) })
}
await Promise.all([browser.close(), app.close(), emptyPage.close()])
print()

type Measures = Awaited<ReturnType<typeof measure>>

async function measure(browser: Browser, url: string) {
  const page = await newPhone(browser)
  const devTools = await page.context().newCDPSession(page)
  let bytes = 0
  devTools.on('Network.loadingFinished', ({ encodedDataLength }) => (bytes += encodedDataLength))
  await devTools.send('Network.enable')
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await page.addInitScript(watchDrawing)

  await page.goto(url, { waitUntil: 'commit' })
  const firstTab = await page.evaluate(() => window.firstDrawn)
  const firstBytes = bytes
  await page.waitForLoadState('networkidle')
  const openPage = await open(page, PAGE)
  await open(page, HOME)
  const openAgain = await open(page, PAGE)

  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  const after10 = await memoryAfter(10, page, devTools)
  const after100 = await memoryAfter(90, page, devTools)
  await page.context().close()
  return { firstBytes, firstTab, openPage, openAgain, after10, growth: after100 - after10 }
}

function watchDrawing() {
  window.drawn = selector =>
    new Promise(resolve => {
      new MutationObserver((_changes, observer) => {
        if (!document.querySelector(selector)) return
        observer.disconnect()
        requestAnimationFrame(() => setTimeout(() => resolve(performance.now())))
      }).observe(document, { childList: true, subtree: true })
    })
  window.firstDrawn = window.drawn('[data-route]')
}

/** An address typed into the running app closes what is open and opens its page. */
const open = (page: Page, path: string) =>
  page.evaluate(async path => {
    const start = performance.now()
    const drawn = window.drawn(`[data-route="${path.slice(1)}"]`)
    location.hash = path
    return (await drawn) - start
  }, path)

async function memoryAfter(pages: number, page: Page, devTools: CDPSession) {
  for (let opened = 0; opened < pages; opened++) {
    await open(page, PAGE)
    await open(page, HOME)
  }
  await devTools.send('HeapProfiler.collectGarbage')
  return (await devTools.send('Runtime.getHeapUsage')).usedSize
}

function print() {
  const median = (of: 'app' | 'empty', name: keyof Measures) =>
    runs.map(run => run[of][name]).sort((a, b) => a - b)[RUNS >> 1]!
  const kilobytes = (bytes: number) => `${Math.round(bytes / 1024)} KB`
  const milliseconds = (time: number) => `${Math.round(time)} ms`
  const row = (...cells: string[]) =>
    console.log(cells.map((cell, i) => (i ? cell.padStart(12) : cell.padEnd(36))).join(''))

  const line = (title: string, name: keyof Measures, unit: (value: number) => string, aim: string) =>
    row(title, unit(median('app', name)), unit(median('empty', name)), `   ${aim}`)

  row(`Medians of ${RUNS}, processor ${SLOWDOWN}× slower`, 'app', 'empty page', '   aim')
  line('First tab can be used: loaded', 'firstBytes', kilobytes, '160 KB')
  line(
    'First tab can be used: time',
    'firstTab',
    milliseconds,
    `${milliseconds(1.6 * median('empty', 'firstTab'))}`,
  )
  line('Page opens, first time', 'openPage', milliseconds, '100 ms')
  line('Page opens, second time', 'openAgain', milliseconds, '100 ms')
  line('Memory after 10 closed pages', 'after10', kilobytes, '')
  line('Memory that 90 more leave behind', 'growth', kilobytes, '0 KB')
}
