import type { Browser, Page } from 'playwright-core'
import { newPhone, startAddress } from '../phone'
import { watchLoading } from '../watch-page'
import { SLOWDOWN, watchDrawing } from './measure'
import { named, timeTap } from './publishing'

declare global {
  interface Window {
    /** Lets the running reply grow by these pieces, one a frame. */
    growReply: (pieces: string[]) => Promise<void>
  }
}

const SECTION =
  '### 线路\n\n无锡到上海本周共发 **32** 车，平均运价比上周略低，装卸等待的时间也有所缩短。\n\n- 螺纹钢 20 车\n- 卷板 12 车\n\n'
const REPLY_LENGTH = 20_000
const PIECES = SECTION.repeat(8).match(/.{1,5}/gs)!

/** In ms: until a conversation of 200 messages is drawn, and the work for one piece at each end of a long reply. */
export async function measureAssistant(
  browser: Browser,
  app: { url: string; outsideUrl: string; reset: () => void },
) {
  await fetch(`${app.outsideUrl}/control/long-talk?messages=200`)
  const page = await newPhone(browser)
  const settled = watchLoading(page)
  const devTools = await page.context().newCDPSession(page)
  await page.addInitScript(`(${watchDrawing})()`)
  await page.goto(await startAddress(app.url, { as: 'owner' }))
  await settled()

  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  const opening = await timeTap(page.getByRole('button', { name: /AI发货|AI货运/ }).first(), '.markdown')

  await devTools.send('Performance.enable', { timeDomain: 'threadTicks' })
  const worked = async () =>
    (await devTools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration')!
      .value * 1000
  const grow = (pieces: string[]) => page.evaluate(pieces => window.growReply(pieces), pieces)
  async function costOfPiece() {
    const before = await worked()
    await grow(PIECES)
    return ((await worked()) - before) / PIECES.length
  }

  await takeOverReplies(page)
  await page.getByRole('textbox').fill('说说各条线路')
  await named(page, '发送').tap()
  await page.waitForFunction(() => 'growReply' in window)
  // Warms up the code, whose first run is slower.
  await grow(PIECES)
  const atStart = await costOfPiece()
  await grow(Array<string>(Math.ceil(REPLY_LENGTH / SECTION.length)).fill(SECTION))
  const atEnd = await costOfPiece()
  await page.context().close()
  app.reset()
  return { opening, atStart, atEnd }
}

/** The sandbox can't tell when a frame is drawn, so the pieces come from within the page. */
const takeOverReplies = (page: Page) =>
  page.evaluate(() => {
    const realFetch = window.fetch
    window.fetch = async (address, options) => {
      if (!String(address).includes('/chat/stream')) return realFetch(address, options)
      const { readable, writable } = new TextEncoderStream()
      const writer = writable.getWriter()
      window.growReply = async pieces => {
        for (const content of pieces) {
          await writer.write(`data: ${JSON.stringify({ content })}\n\n`)
          await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
        }
      }
      return new Response(readable)
    }
  })
