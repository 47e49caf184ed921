import type { Browser, BrowserContext, Locator } from 'playwright-core'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { SLOWDOWN } from './measure'
import { named } from './publishing'
import { countInSeries, watchTrips } from './watch-requests'

declare global {
  interface Window {
    /** Gives the time at which the element is there. */
    untilShown: (selector: string) => Promise<number>
  }
}

/** Two bars of signal: 4 Mbit/s, and 150 ms for each round trip. */
const YARD = { offline: false, latency: 150, downloadThroughput: 5e5, uploadThroughput: 5e5 }

/** What shows the data, and the operation that brings it. */
const HOME = { data: '[data-route="pages/home/index"] .recent-goods article', from: /page-query-goods$/ }
const WAYBILLS = { data: '.waybill-card', from: /waybill-query\/page-query$/ }
const DETAIL = { data: '.status-header', from: /waybill-query\/detail$/ }
const RECEIVING = { data: '[data-route="pages/receive/index"] article', from: /inbound\/select-for-page$/ }
/** It can be sent once it is known that the company may. */
const FORM = { data: '.publish-footer fieldset:enabled', from: /esign-cert-config\/|company-cert-status$/ }

/** Each with how many round trips may stand in series before its data. */
export const WAITS = {
  'Cold start: the home': 4,
  'Cold start: 运单, at once': 2,
  'Cold start: 收货, at once': 2,
  'Warm start: the home': 2,
  运单: 1,
  "A waybill's detail": 1,
  收货: 1,
  大宗发货: 2,
}
type Title = keyof typeof WAITS

interface Wait {
  time: number
  inSeries: number
  /** Scripts and styles. */
  files: number
  requests: number
}

/** What the owner of a company waits for, from the start or a tap until the data shows. */
export async function measureWaiting(browser: Browser, url: string): Promise<Record<Title, Wait>> {
  const first = await newPhone(browser)
  const settled = watchLoading(first)
  await first.goto(await startAddress(url, { as: 'owner' }))
  await first.locator(HOME.data).first().waitFor()
  await settled()
  const phone = first.context()
  await first.close()

  const cold = await start(phone, url, { isCold: true })
  const coldWaybills = await cold.tap('运单', WAYBILLS)
  await cold.page.close()
  const coldAgain = await start(phone, url, { isCold: true })
  const coldReceiving = await coldAgain.tap('收货', RECEIVING)
  await coldAgain.settled()
  await coldAgain.page.close()

  const { page, home, settled: rested, tap } = await start(phone, url, { isCold: false })
  const afterRest = async (button: string | Locator, awaited: typeof HOME) => {
    await rested()
    return tap(button, awaited)
  }
  const waits = {
    'Cold start: the home': cold.home,
    'Cold start: 运单, at once': coldWaybills,
    'Cold start: 收货, at once': coldReceiving,
    'Warm start: the home': home,
    运单: await afterRest('运单', WAYBILLS),
    "A waybill's detail": await afterRest(page.locator('.waybill-card [role=button]').first(), DETAIL),
    收货: await page.goBack().then(() => afterRest('收货', RECEIVING)),
    大宗发货: await afterRest('发货', HOME).then(() => afterRest('大宗发货', FORM)),
  }
  await phone.close()
  return waits
}

/** Starts the app in a new tab of the phone's browser, whose cache is empty for a cold start. */
async function start(phone: BrowserContext, url: string, { isCold }: { isCold: boolean }) {
  const page = await phone.newPage()
  const settled = watchLoading(page)
  const devTools = await phone.newCDPSession(page)
  const tripsSoFar = await watchTrips(devTools)
  if (isCold) {
    await devTools.send('Network.clearBrowserCache')
    await devTools.send('Storage.clearDataForOrigin', { origin: url, storageTypes: 'service_workers' })
  }
  await devTools.send('Network.emulateNetworkConditions', YARD)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await page.addInitScript(() => {
    window.untilShown = async selector => {
      while (!document.querySelector(selector)) await new Promise(requestAnimationFrame)
      return Date.now()
    }
  })

  function waitOf({ from }: typeof HOME, begun: number, ended: number): Wait {
    const trips = tripsSoFar().filter(trip => trip.begun >= begun && trip.begun <= ended)
    const answer = trips.filter(trip => from.test(trip.url) && trip.ended <= ended).at(-1)
    return {
      time: ended - begun,
      inSeries: answer ? countInSeries(trips, answer) : 0,
      files: trips.filter(({ url }) => /\.(js|css)$/.test(url)).length,
      requests: trips.length,
    }
  }

  async function tap(button: string | Locator, awaited: typeof HOME) {
    const target = typeof button === 'string' ? named(page, button) : button
    const [begun, ended] = await target.evaluate(async (element: HTMLElement, selector) => {
      const begun = Date.now()
      element.click()
      return [begun, await window.untilShown(selector)] as const
    }, awaited.data)
    return waitOf(awaited, begun, ended)
  }

  await page.goto(url, { waitUntil: 'commit' })
  const ended = await page.evaluate(selector => window.untilShown(selector), HOME.data)
  const begun = await page.evaluate(() => performance.timeOrigin)
  return { page, settled, tap, home: waitOf(HOME, begun, ended) }
}
