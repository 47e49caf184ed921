/*
 * Starts the app on its home, lets loading settle, then slows the processor and times one tap on
 * the waybill tab.
 */
import type { Browser } from 'playwright-core'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { SLOWDOWN, watchDrawing } from './measure'
import { named, timeTap } from './publishing'

/** In ms: from the first tap on the tab until its cards are drawn. */
export async function measureWaybillTab(browser: Browser, url: string) {
  const page = await newPhone(browser)
  const settled = watchLoading(page)
  // Must be added before the page opens, since timeTap calls window.drawn when it is given a
  // selector.
  await page.addInitScript(`(${watchDrawing})()`)
  await page.goto(await startAddress(url, { as: 'owner' }))
  await settled()

  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const time = await timeTap(named(page, '运单'), '.waybill-card')
  await page.context().close()
  return time
}
