import type { Browser } from 'playwright-core'
import { startAddress } from '../phone'
import { SLOWDOWN, watchDrawing } from './measure'
import { openUnwatchedPage } from './unwatched-page'

declare global {
  interface Window {
    homeDrawn: Promise<number[]>
  }
}

/** In ms: by then the launch's work and what loads ahead are done. */
const REST = 3000

/** Each with an account that has it, what it draws first, and what shows once its form takes input. */
export const HOMES = [
  { name: 'new', as: 'owner', marks: ['.templates', '.templates'] },
  { name: 'classic', as: 'classic', marks: ['.address-card', '.publish-sections'] },
  { name: 'simple', as: '13800000004', marks: ['.address-card', '.publish-sections'] },
]

/** In ms since a start on a phone that has had this home before. */
export async function measureHome(browser: Browser, url: string, { as, marks }: (typeof HOMES)[number]) {
  const page = await openUnwatchedPage(browser)
  await page.send('Page.addScriptToEvaluateOnNewDocument', {
    source: `(${watchDrawing})(); window.homeDrawn = Promise.all(${JSON.stringify(marks)}.map(drawn))`,
  })
  const start = async (address: string) => {
    await page.send('Page.navigate', { url: address })
    return page.evaluate(() => window.homeDrawn)
  }
  const rest = () => page.evaluate(time => new Promise(resolve => setTimeout(resolve, time)), REST)

  await start(await startAddress(url, { as }))
  await rest()
  // At the second start the browser stores the compiled code, which takes time that no later one does.
  await start(url)
  await rest()
  await page.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const [drawn, ready] = await start(url)
  await page.close()
  return { drawn, ready }
}
