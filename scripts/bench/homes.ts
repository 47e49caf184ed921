import type { Browser } from 'playwright-core'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { SLOWDOWN, watchDrawing } from './measure'

declare global {
  interface Window {
    homeDrawn: Promise<number[]>
  }
}

/** Each with an account that has it, what it draws first, and what shows once its form takes input. */
export const HOMES = [
  { name: 'new', as: 'owner', marks: ['.templates', '.templates'] },
  { name: 'classic', as: 'classic', marks: ['.address-card', '.publish-sections'] },
  { name: 'simple', as: '13800000004', marks: ['.address-card', '.publish-sections'] },
]

/** In ms since a start on a phone that has had this home before. */
export async function measureHome(browser: Browser, url: string, { as, marks }: (typeof HOMES)[number]) {
  const page = await newPhone(browser)
  const settled = watchLoading(page)
  await page.goto(await startAddress(url, { as }))
  await page.locator(marks[1]).waitFor()
  await settled()

  await page.addInitScript(
    `(${watchDrawing})(); window.homeDrawn = Promise.all(${JSON.stringify(marks)}.map(drawn))`,
  )
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await page.reload({ waitUntil: 'commit' })
  const [drawn, ready] = await page.evaluate(() => window.homeDrawn)
  await page.context().close()
  return { drawn, ready }
}
