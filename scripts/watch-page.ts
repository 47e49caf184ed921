import type { Page, Request } from 'playwright-core'
import { STEP_TIMEOUT } from './phone'

/** In ms. Longer than a dialog takes to appear, and than the app waits between an answer and its next request. */
const QUIET = 400

/** The app logs what its pages throw. A refused request belongs to some walks, an error of the language to none. */
export function watchFaults(
  page: Page,
  found: (fault: string) => void,
  logged = /(Type|Reference|Range)Error/,
) {
  page.on('pageerror', error => found(error.stack || error.message))
  page.on('console', message => {
    if (message.type() === 'error' && logged.test(message.text())) found(message.text())
  })
}

/** Gives a function that waits until the page has all it asked for and is drawn. Call it before the page loads. */
export function watchLoading(page: Page, quiet = QUIET) {
  const open = new Set<Request>()
  let changes = 0
  page.on('request', request => {
    // Push messages come through a request that never ends.
    if (request.resourceType() === 'eventsource') return
    open.add(request)
    changes++
  })
  page.on('requestfinished', request => (open.delete(request), changes++))
  page.on('requestfailed', request => (open.delete(request), changes++))
  const awaited = () =>
    [...open].filter(request => !request.frame().isDetached()).map(request => request.url())

  return async function settled() {
    // A tab goes on to fetch the pages behind it, which takes more than a step on a busy machine.
    const deadline = Date.now() + 3 * STEP_TIMEOUT
    await page.locator('[data-route]').first().waitFor({ state: 'attached' })
    for (let before = -1; before !== changes || awaited().length > 0;) {
      if (Date.now() > deadline) throw new Error(`The page doesn't come to rest: ${awaited().join(', ')}`)
      before = changes
      await page.waitForTimeout(quiet)
      // On a busy machine a silent page may only be behind with its work.
      await page.evaluate(() => document.fonts.ready.then(() => new Promise(requestAnimationFrame)))
    }
  }
}
