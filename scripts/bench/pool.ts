/*
 * Fills the capacity pool with vehicles, scrolls its list to the end, then times frames while a
 * script in the page keeps dragging the map. The processor is slowed only once loading has
 * settled, so the preparation runs at full speed and stays out of the frames.
 */
import type { Browser } from 'playwright-core'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { timeFrames } from './frames'
import { SLOWDOWN } from './measure'

export const POOL_VEHICLES = 500

/** The frames while the map of the capacity pool is dragged round in circles, with all its vehicles in sight. */
export async function measurePool(browser: Browser, app: { url: string; outsideUrl: string }) {
  await fetch(`${app.outsideUrl}/control/pool?vehicles=${POOL_VEHICLES}`)
  const page = await newPhone(browser)
  const settled = watchLoading(page)
  await page.goto(await startAddress(app.url, { as: 'owner', path: '/subs/home/capacity-pool/index' }))
  await page.getByRole('button', { name: '展开列表' }).tap()
  await page.locator('.paged-list').evaluate(async box => {
    // The height grows as rows come in, so each pass jumps to the new bottom until the closing
    // text shows.
    while (!box.textContent.includes('没有更多')) {
      box.scrollTop = box.scrollHeight
      await new Promise(resolve => setTimeout(resolve, 20))
    }
  })
  await page.getByRole('button', { name: '收起列表' }).tap()
  await settled()

  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const map = page.getByRole('application', { name: '地图' })
  await map.evaluate(canvas => {
    // Not awaited, because the loop has no end: evaluate would never return. Closing the context
    // stops it.
    void (async () => {
      for (let frame = 0; ; frame++) {
        // A circle of radius 80 around (200, 300): frame 0 presses at (280, 300), and a round
        // takes 2π × 15, about 94 frames.
        const at = { clientX: 200 + 80 * Math.cos(frame / 15), clientY: 300 + 80 * Math.sin(frame / 15) }
        canvas.dispatchEvent(new MouseEvent(frame ? 'mousemove' : 'mousedown', { ...at, bubbles: true }))
        await new Promise(requestAnimationFrame)
      }
    })()
  })
  // Frames of a map that stands still would say nothing.
  await page.locator('body.leaflet-dragging').waitFor({ state: 'attached' })
  const frames = await timeFrames(page)
  await page.context().close()
  return frames
}
