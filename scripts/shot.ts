import { parseArgs } from 'node:util'
import type { Page } from 'playwright-core'
import { createClient } from '../sandbox/client'
import { launchBrowser, newPhone, startAddress } from './phone'
import { serveApp } from './serve'

const HELP = 'npm run shot -- "/subs/login/login/index" out.png [--as owner] [--size 360x640] [--full]'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { as: { type: 'string' }, size: { type: 'string' }, full: { type: 'boolean' } },
})
const [path, file] = positionals
const [width, height] = (values.size ?? '390x844').split('x').map(Number)
if (!path || !file || !width || !height) {
  console.error(HELP)
  process.exit(1)
}

const running = `http://localhost:${process.env.PORT ?? 5173}`
const own = (await isSandbox(running)) ? undefined : await serveApp({ from: 'sources' })
const browser = await launchBrowser()
try {
  const page = await newPhone(browser, { width, height })
  page.on('pageerror', error => console.error(error.stack ?? error.message))
  page.on('console', message => message.type() === 'error' && console.error(message.text()))
  await page.goto(await startAddress(own?.url ?? running, { path, as: values.as }))
  await settle(page)
  if (values.full) {
    await page.setViewportSize({ width, height: height + (await hiddenHeight(page)) })
    await settle(page)
  }
  await page.screenshot({ path: file, animations: 'disabled' })
} finally {
  await browser.close()
  await own?.close()
}

async function isSandbox(url: string) {
  try {
    return (await createClient(url).call('P /app-manage/query-newest')).succeed
  } catch {
    return false
  }
}

async function settle(page: Page) {
  await page.waitForLoadState('networkidle')
  await page.evaluate(() => document.fonts.ready.then(() => {}))
}

/** How much of the page lies below what the phone shows: pages scroll inside the phone, not the window. */
function hiddenHeight(page: Page) {
  return page.evaluate(() => {
    const scrollers = [...document.querySelectorAll('.kit-page:not(.kit-page--covered) *')].filter(element =>
      /auto|scroll/.test(getComputedStyle(element).overflowY),
    )
    return Math.max(0, ...scrollers.map(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight))
  })
}
