import type { Page } from 'playwright-core'

const FRAMES = 200

/** How long the next frames take, in ms: the usual one, and 1 in 20. */
export async function timeFrames(page: Page) {
  const times = await page.evaluate(async frames => {
    const starts: number[] = []
    while (starts.length <= frames) starts.push(await new Promise(requestAnimationFrame))
    return starts
      .slice(1)
      .map((start, index) => start - starts[index]!)
      .sort((a, b) => a - b)
  }, FRAMES)
  return { usual: times[FRAMES / 2]!, oneIn20: times[FRAMES * 0.95]! }
}
