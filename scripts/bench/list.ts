import type { Browser } from 'playwright-core'
import { newPhone, startAddress } from '../phone'
import { SLOWDOWN } from './measure'

const FRAMES = 200

/**
 * Each with the sandbox's control that fills it, and how many ms 1 frame in 20 may take: two frames' time, and for the
 * waybills' tall cards, of which one comes in at once, a little more.
 */
export const LONG_LISTS = [
  { name: 'goods', rows: 5000, control: 'goods-sources', path: '/subs/home/history-list/index', aim: 33 },
  { name: 'waybills', rows: 5000, control: 'waybills', path: '/pages/waybill/index', aim: 40 },
  { name: 'addresses', rows: 2000, control: 'addresses', path: '/subs/user/address-book/index', aim: 33 },
]

/** How long the frames take while a long list is scrolled by a screen each 150 ms: the usual, and 1 in 20. */
export async function measureScrolling(
  browser: Browser,
  app: { url: string; outsideUrl: string },
  { rows, control, path }: (typeof LONG_LISTS)[number],
) {
  await fetch(`${app.outsideUrl}/control/${control}?count=${rows}`)
  const page = await newPhone(browser)
  await page.goto(await startAddress(app.url, { as: 'owner', path }))
  const list = page.locator('.paged-list')
  await list.getByRole('article').first().waitFor()
  await list.evaluate(async box => {
    while (!box.textContent.includes('没有更多')) {
      box.scrollTop = box.scrollHeight
      await new Promise(resolve => setTimeout(resolve, 5))
    }
  })

  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const times = await list.evaluate(async (box, frames) => {
    const times: number[] = []
    let last = performance.now()
    while (times.length <= frames) {
      box.scrollTop -= box.clientHeight / 9
      await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
      times.push(performance.now() - last)
      last += times.at(-1)!
    }
    return times.slice(1).sort((a, b) => a - b)
  }, FRAMES)
  await page.context().close()
  return { usual: times[FRAMES / 2]!, oneIn20: times[FRAMES * 0.95]! }
}
