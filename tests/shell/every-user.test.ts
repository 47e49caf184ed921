import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startAddress, TOP_PAGE } from '../../scripts/phone'
import { watchFaults, watchLoading } from '../../scripts/watch-page'
import { tooWide } from './blemishes'
import { addressOf, newPhoneWithSandbox, opened, ownPages } from './every-page'

/** They see less than the owner, for whom each page is opened by itself and looked at more closely. */
const USERS = {
  'a visitor': undefined,
  'an employee with few rights': '13800000002',
  'a personal shipper': '13800000004',
  'a new user': '13800000005',
}
/** In ms. Shorter than for the owner: whoever lacks a right, or the record, gets no second request. */
const QUIET = 150

test.concurrent.for(Object.entries(USERS))(
  'every path opens a page for %s',
  { timeout: 600_000 },
  async ([, as]) => {
    const { page, sandbox } = await newPhoneWithSandbox()
    const problems: string[] = []
    let path = ''
    watchFaults(page, fault => problems.push(`${path}: ${fault}`))
    const settled = watchLoading(page, QUIET)
    await page.goto(await startAddress(sandbox.url, { as }))
    await settled()

    for (path of Object.keys(opened)) {
      await goTo(page, addressOf(path, sandbox.outsideUrl))
      await settled()
      const top = page.locator(TOP_PAGE)
      const route = await top.getAttribute('data-route')
      if (!(await top.innerText()).trim()) problems.push(`${path}: nothing shows`)
      if (as && route?.startsWith('subs/login/login/') && route !== path) problems.push(`${path}: logged out`)
      if (ownPages.includes(path))
        problems.push(...(await tooWide(page)).map(part => `${path}: too wide: ${part}`))
    }
    expect([...problems, ...sandbox.missing]).toEqual([])
    await sandbox.close()
  },
)

/** Within the running app, which is much faster than to start it anew. */
async function goTo(page: Page, address: string) {
  await page.evaluate(
    ([top, address]) => {
      document.querySelector(top)!.setAttribute('data-left', '')
      location.hash = address
    },
    [TOP_PAGE, address] as const,
  )
  await page.locator(`${TOP_PAGE}:not([data-left])`).waitFor({ state: 'attached' })
}
