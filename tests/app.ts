import type { Browser, Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, beforeEach, expect } from 'vitest'
import { launchBrowser, newPhone, startAddress } from '../scripts/phone'
import type { PhoneOptions } from '../scripts/phone'
import { serveApp } from '../scripts/serve'

type Role = Parameters<Page['getByRole']>[0]

let browser: Browser
let server: Awaited<ReturnType<typeof serveApp>>
const faults: string[] = []

beforeAll(async () => {
  ;[server, browser] = await Promise.all([serveApp({ from: 'build' }), launchBrowser()])
})
beforeEach(() => server.reset())
afterEach(async () => {
  await Promise.all(browser.contexts().map(context => context.close()))
  expect(faults.splice(0), 'faults in the code of the page').toEqual([])
})
afterAll(() => Promise.all([server.close(), browser.close()]))

/** A new phone with the app open on it, and what a person does with it. Within one test all phones share the sandbox. */
export async function openApp(options: PhoneOptions = {}) {
  const page = await newPhone(browser, options.size)
  watchForFaults(page)
  await page.goto(await startAddress(server.url, options))
  await page.locator('[data-route]').first().waitFor()

  return {
    page,
    tap: (name: string, role: Role = 'button') => page.getByRole(role, { name, exact: true }).tap(),
    /** Waits until the text shows. */
    see: (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor(),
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

/** The app logs what its pages throw. A refused request belongs to some walks, an error of the language to none. */
function watchForFaults(page: Page) {
  page.on('pageerror', error => faults.push(error.stack ?? error.message))
  page.on('console', message => {
    if (message.type() === 'error' && /(Type|Reference|Range)Error/.test(message.text()))
      faults.push(message.text())
  })
}
