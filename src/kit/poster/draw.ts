import { encode } from 'uqr'
import { traceRoundRect, type Pen } from '../screen/canvas'
import { layOut, type Placed } from './layout'
import type { Fill, PosterElement, PosterText } from './types'

type Pictures = Map<string, HTMLImageElement | undefined>

/** Pixels for one unit of a poster. */
const DENSITY = 2
const FONT_FAMILY = `-apple-system, 'PingFang SC', 'Noto Sans CJK SC', sans-serif`

const fontOf = ({ size, isBold }: PosterText) => `${isBold ? 600 : 400} ${size}px ${FONT_FAMILY}`

function sourcesOf(element: PosterElement): string[] {
  if (element.type === 'view') return element.views.flatMap(child => (child ? sourcesOf(child) : []))
  return element.type === 'image' ? [element.src] : []
}

/** In ms. */
const PATIENCE = 15_000

/** Pictures only adorn a poster: one that doesn't come is left out. */
async function loadPicture(src: string) {
  // A canvas that holds another host's picture can't be exported, unless that host has allowed it.
  const picture = Object.assign(new Image(), { crossOrigin: 'anonymous', src })
  try {
    await Promise.race([
      picture.decode(),
      new Promise((_, reject) => setTimeout(reject, PATIENCE, 'It took too long')),
    ])
    return picture
  } catch (error) {
    console.warn('[poster]', src, error)
    return undefined
  }
}

function styleOf(pen: Pen, fill: Fill, { width, height }: Placed) {
  if (typeof fill === 'string') return fill
  const isAcross = fill.to === 'right'
  const gradient = pen.createLinearGradient(0, 0, isAcross ? width : 0, isAcross ? 0 : height)
  for (const [at, colour] of fill.stops) gradient.addColorStop(at, colour)
  return gradient
}

function paintBackground(pen: Pen, placed: Placed) {
  const { background, radius = 0, shadow } = placed.element
  if (!background) return
  pen.save()
  pen.fillStyle = styleOf(pen, background, placed)
  if (shadow) Object.assign(pen, { shadowColor: shadow.colour, shadowBlur: shadow.blur * DENSITY })
  pen.beginPath()
  traceRoundRect(pen, 0, 0, placed.width, placed.height, radius)
  pen.fill()
  pen.restore()
}

function paintCode(pen: Pen, content: string, width: number) {
  // Enough error correction to be read under a badge, or from a crumpled print.
  const { data, size } = encode(content, { ecc: 'Q', border: 2 })
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, width, width)
  pen.fillStyle = '#000'
  pen.scale(width / size, width / size)
  // One path, so that no seams show between the squares.
  pen.beginPath()
  data.forEach((squares, y) => squares.forEach((isDark, x) => isDark && pen.rect(x, y, 1, 1)))
  pen.fill()
}

function paint(pen: Pen, placed: Placed, pictures: Pictures) {
  const { element, width, height } = placed
  pen.save()
  pen.translate(placed.x, placed.y)
  paintBackground(pen, placed)
  if (element.type === 'text') {
    Object.assign(pen, { font: fontOf(element), fillStyle: element.colour })
    for (const { words, x, y } of placed.lines) pen.fillText(words, x, y)
  } else if (element.type === 'image') {
    const picture = pictures.get(element.src)
    if (picture) pen.drawImage(picture, 0, 0, width, height)
  } else if (element.type === 'qrcode') {
    paintCode(pen, element.text, width)
  }
  for (const child of placed.children) paint(pen, child, pictures)
  pen.restore()
}

/** Draws a poster, whose root names its width, and gives the blob address of the PNG. Import it when it is needed. */
export async function drawPoster(poster: PosterElement) {
  const loads = sourcesOf(poster).map(async src => [src, await loadPicture(src)] as const)
  const pictures = new Map(await Promise.all(loads))
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('画布未初始化')

  const placed = layOut(poster, 0, (words, element) => {
    pen.font = fontOf(element)
    return pen.measureText(words).width
  })
  canvas.width = placed.width * DENSITY
  canvas.height = placed.height * DENSITY
  pen.scale(DENSITY, DENSITY)
  paint(pen, placed, pictures)

  const png = await new Promise<Blob | null>(done => canvas.toBlob(done))
  if (!png) throw new Error('生成图片失败')
  return URL.createObjectURL(png)
}
