/*
 * Opens a waybill's trajectory page, times the tap that draws its long track, then times the
 * frames while it plays. The playing speed is chosen before the processor is slowed, and loading
 * settles again between drawing and playing, so that what the tap set off doesn't weigh on the
 * frames.
 */
import type { Browser } from 'playwright-core'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { timeFrames } from './frames'
import { SLOWDOWN, watchDrawing } from './measure'
import { named, timeTap } from './publishing'

export const TRACK_POINTS = 10_000

/** In ms: from the tap on a source until its long track is drawn, and the frames while that plays at top speed. */
export async function measureTrack(browser: Browser, app: { url: string; outsideUrl: string }) {
  const page = await newPhone(browser)
  const settled = watchLoading(page)
  await page.addInitScript(`(${watchDrawing})()`)
  await fetch(`${app.outsideUrl}/control/track-points?count=${TRACK_POINTS}`)
  const path = `/subs/waybill/trajectory-view/index-n?waybillId=${WAYBILLS.matchSigned}&invokeType=10&currentType=driver`
  await page.goto(await startAddress(app.url, { as: 'owner', path }))
  await named(page, '播放速度 x5').tap()
  await page.getByRole('menuitem', { name: 'x50' }).tap()
  await settled()

  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  // The selector wants a path whose data holds an L, a line to a further point, so a path still
  // without lines doesn't end the wait.
  const drawing = await timeTap(
    page.getByRole('tab', { name: '平台车辆轨迹' }),
    'path[stroke="var(--track)"][d*=L]',
  )
  await settled()

  await named(page, '播放').tap()
  await named(page, '当前位置').waitFor()
  const frames = await timeFrames(page)
  await page.context().close()
  return { drawing, ...frames }
}
