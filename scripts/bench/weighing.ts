/*
 * Opens a waybill's confirmation page, empties the unloaded net weight and times each key that
 * fills it again, on a slowed processor.
 */
import type { Browser } from 'playwright-core'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { SLOWDOWN } from './measure'
import { named, timeTap } from './publishing'

/** In ms: from each key that corrects a weight until its digit is drawn. */
export async function measureWeighing(browser: Browser, url: string) {
  const page = await newPhone(browser)
  const settled = watchLoading(page)
  const path = `/subs/receive/full-confirm/index?waybillId=${WAYBILLS.networkUnloaded}`
  await page.goto(await startAddress(url, { as: 'owner', path }))
  await named(page, '修改卸货数量').tap()
  await named(page, '清空卸货净重').tap()
  await settled()

  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const keys: number[] = []
  // Gives seven times, as the decimal point is a key too. Each tap waits for the frame of the one
  // before, so they never overlap.
  for (const key of '31.5025') keys.push(await timeTap(named(page, key)))
  await page.context().close()
  return keys
}
