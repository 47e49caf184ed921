import type { Page } from 'playwright-core'

/** Puts another app before this one, or takes it away again. */
const cover = (page: Page, isCovered: boolean) =>
  page.evaluate(hidden => {
    const now = { hidden, visibilityState: hidden ? 'hidden' : 'visible' }
    for (const [name, value] of Object.entries(now))
      Object.defineProperty(document, name, { value, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, isCovered)

/** The user goes to another app and comes back, after what happens `meanwhile`. */
export async function leaveForAWhile(page: Page, meanwhile?: () => unknown) {
  await cover(page, true)
  await meanwhile?.()
  await cover(page, false)
}
