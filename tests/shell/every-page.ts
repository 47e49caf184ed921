import { afterAll, test, type TestContext } from 'vitest'
import { startSandbox } from '../../sandbox/server/start'
import { builtFiles } from '../../scripts/built-files'
import { startAddress, TOP_PAGE } from '../../scripts/phone'
import { watchFaults, watchLoading } from '../../scripts/watch-page'
import { PAGES_CONFIG, type PageEntry } from '../../src/configs/pages'
import { blankPhone } from '../app'
import { leaveForAWhile } from '../away'
import { FAULTS } from '../faults'
import { findBarriers } from './axe'
import { strayFields, tooWide, watchPictures } from './blemishes'
import { LEADS_TO, SAMPLE_QUERIES } from './sample-queries'

const SMALL_PHONE = { width: 360, height: 640 }
/** Within this time a page that can't do without its query has said so and left. */
const LEAVING = 3_000
const FAILURE = /^(重试|重新加载|页面地址无效)$/

/** It offers nothing before it knows what has been paid meanwhile. */
const ASKS_ANEW = 'subs/user/deposit/index'

/** What each path of the table opens: its own page, or another's. */
export const opened = Object.fromEntries(
  Object.entries(PAGES_CONFIG).flatMap(([root, entries]) =>
    Object.entries<PageEntry>(entries).map(([name, { opens }]) => {
      const path = root ? `${root}/${name}` : name
      return [path, opens?.slice(1) ?? path]
    }),
  ),
)
export const ownPages = Object.keys(opened).filter(path => opened[path] === path)

type Phone = Awaited<ReturnType<typeof newPhoneWithSandbox>>

const files = builtFiles()
/** A new phone costs more than the page on it, so each is used again. */
const idlePhones: Phone[] = []

/** Opens every third page, beginning with this one. Three files share the pages, so that none ends the run late. */
export function openEveryThirdPage(first: 0 | 1 | 2) {
  afterAll(() => Promise.all(idlePhones.splice(0).map(({ sandbox }) => sandbox.close())))
  test.concurrent.for(ownPages.filter((_, index) => index % 3 === first))('%s opens whole', opensWhole)
}

async function opensWhole(path: string, { expect, onTestFinished }: TestContext) {
  const phone = idlePhones.pop() ?? (await newPhoneWithSandbox())
  onTestFinished(() => putBack(phone))
  const { page, sandbox } = phone
  const faults: string[] = []
  // Nothing is refused here, so every error that the app logs counts.
  // Background requests with a short timeout may run out of it on a busy machine.
  watchFaults(page, fault => faults.push(fault), /Error\b(?!: request timeout)/)
  const brokenPictures = watchPictures(page)
  const settled = watchLoading(page)

  await page.goto(await startAddress(sandbox.url, { path: addressOf(path, sandbox.outsideUrl), as: 'owner' }))
  await settled()
  await page.clock.fastForward(LEAVING)
  await settled()

  const whole = { page: LEADS_TO[path] ?? path, failures: [] }
  const shown = async () => ({
    page: await page.locator(TOP_PAGE).getAttribute('data-route'),
    failures: await page.getByText(FAILURE).filter({ visible: true }).allInnerTexts(),
  })
  expect.soft(await shown(), 'what shows (does it need a line in sample-queries.ts?)').toEqual(whole)
  expect.soft(await tooWide(page), 'wider than the screen').toEqual([])
  expect.soft(await strayFields(page), 'fields of another kind than `TextField`').toEqual([])
  expect.soft(await brokenPictures(), 'broken pictures').toEqual([])
  expect.soft(await findBarriers(page), 'barriers').toEqual([])
  expect.soft([...sandbox.missing], 'operations that the sandbox lacks').toEqual([])
  expect.soft(faults, FAULTS).toEqual([])

  if (path === ASKS_ANEW) return
  await leaveForAWhile(page, () => page.context().setOffline(true))
  await settled()
  await page.context().setOffline(false)
  expect.soft(await shown(), 'after another app, on a network that wakes up late').toEqual(whole)
}

/** A sandbox of its own, so that pages side by side neither disturb each other nor share the blame. */
export async function newPhoneWithSandbox() {
  const [page, sandbox] = await Promise.all([
    blankPhone({ size: SMALL_PHONE }),
    startSandbox({
      quiet: true,
      serveApp: (request, response, next) =>
        request.url === '/blank' ? response.end() : files(request, response, next),
    }),
  ])
  await page.clock.install()
  return { page, sandbox }
}

async function putBack(phone: Phone) {
  const { page, sandbox } = phone
  page.removeAllListeners()
  // The app is left first, so that it can't write again what is wiped.
  await page.goto(`${sandbox.url}/blank`)
  await page.evaluate(() => [localStorage, sessionStorage].forEach(storage => storage.clear()))
  sandbox.reset()
  idlePhones.push(phone)
}

export function addressOf(path: string, outsideUrl: string) {
  const pairs = Object.entries(SAMPLE_QUERIES[opened[path]!] ?? {}).map(
    ([name, value]) => `${name}=${encodeURIComponent(String(value).replace('{outside}', outsideUrl))}`,
  )
  return pairs.length ? `/${path}?${pairs.join('&')}` : `/${path}`
}
