import type { Page } from 'playwright-core'
import { png } from '../../sandbox/formats/png'
import { reduceColours } from './palette'

/** Small pictures get twice the pixels that they name, for the sharp screens of phones. */
const SMALL = 400

/** Draws the text of an SVG in the browser, and makes a small PNG of it. */
export async function toPng(page: Page, svg: string) {
  const { width, bytes } = await page.evaluate(draw, { svg, small: SMALL })
  const { pixels, palette } = reduceColours(
    new Uint32Array(new Uint8Array(Buffer.from(bytes, 'base64')).buffer),
  )
  return png(pixels, width, palette)
}

/** Runs in the browser, and answers red, green, blue and opacity of each pixel. */
async function draw({ svg, small }: { svg: string; small: number }) {
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const scale = image.naturalWidth < small ? 2 : 1
  const canvas = new OffscreenCanvas(image.naturalWidth * scale, image.naturalHeight * scale)
  const context = canvas.getContext('2d')!
  context.drawImage(image, 0, 0, canvas.width, canvas.height)
  const reader = new FileReader()
  reader.readAsDataURL(new Blob([context.getImageData(0, 0, canvas.width, canvas.height).data]))
  await new Promise(resolve => reader.addEventListener('load', resolve))
  return { width: canvas.width, bytes: String(reader.result).split(',')[1]! }
}
