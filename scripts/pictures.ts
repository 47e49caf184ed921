// Draws the sandbox's pictures as the PNGs that it serves. To be run when one has changed.
import { existsSync, mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { DRAWN, drawnName } from '../sandbox/outside/pictures/draw'
import { rules } from '../sandbox/outside/pictures/rules'
import { png } from '../sandbox/formats/png'
import { reduceColours } from './palette'
import { launchBrowser } from './phone'

/** Small ones get twice the pixels that they name, for the sharp screens of phones. */
const SMALL = 400

const drawings = new Map(rules.map(({ drawing }) => [drawnName(drawing()), drawing()]))
mkdirSync(DRAWN, { recursive: true })
for (const name of readdirSync(DRAWN)) if (!drawings.has(name)) rmSync(join(DRAWN, name))

const browser = await launchBrowser()
const page = await browser.newPage()
for (const [name, svg] of drawings) {
  const file = join(DRAWN, name)
  if (existsSync(file)) continue
  const { width, bytes } = await page.evaluate(draw, { svg, small: SMALL })
  const { pixels, palette } = reduceColours(
    new Uint32Array(new Uint8Array(Buffer.from(bytes, 'base64')).buffer),
  )
  writeFileSync(file, png(pixels, width, palette))
}
await browser.close()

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
