import jsQR from 'jsqr'
import type { Page } from 'playwright-core'

/** What a driver's phone reads from the poster, once a chat has made it smaller. */
export async function scanPoster(page: Page, name: string) {
  const { pixels, width, height } = await page
    .getByAltText(name)
    .evaluate(async (poster: HTMLImageElement) => {
      await poster.decode()
      const width = 540
      const height = Math.round((540 * poster.naturalHeight) / poster.naturalWidth)
      const pen = new OffscreenCanvas(width, height).getContext('2d')!
      pen.drawImage(poster, 0, 0, width, height)
      // As one text, which leaves the browser much faster than a million numbers.
      const bytes = Array.from(pen.getImageData(0, 0, width, height).data, byte => String.fromCharCode(byte))
      return { pixels: btoa(bytes.join('')), width, height }
    })
  return jsQR(new Uint8ClampedArray(Buffer.from(pixels, 'base64')), width, height)?.data.replace(
    /^http.*(?=\/web\/)/,
    '',
  )
}
