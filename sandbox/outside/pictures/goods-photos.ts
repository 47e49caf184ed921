/*
 * Turns a key with a number of coils into a key string and back into an SVG scene.
 */
import { box, circle, colour, fill, gradient, svg } from './look'

const KEY = /^goods-photos\/coils-(\d)\.svg$/

export const coilsPhotoKey = (count: number) => `goods-photos/coils-${count}.svg`

const coil = (x: number) =>
  box(x - 90, 440, 180, 30, 4, fill('#8F7B64')) +
  [110, 92, 74, 56]
    .map((radius, turn) => circle(x, 340, radius, fill(turn % 2 ? colour.faint : colour.grey)))
    .join('') +
  circle(x, 340, 38, fill(colour.ink))

/** Steel coils in a yard, as a shipper has photographed them; undefined for any other key. */
export function drawGoodsPhoto(key: string) {
  // A key that does not match gives NaN, which is refused below together with a count of 0.
  const count = Number(KEY.exec(key)?.[1])
  if (!count) return undefined
  const yard =
    gradient('sky', ['#CFE3FF', '#F3F8FF']) +
    box(0, 0, 800, 600, 0, 'fill="url(#sky)"') +
    box(0, 470, 800, 130, 0, fill(colour.faint))
  // Spreads the coils evenly about x 400: two stand at 280 and 520, three at 160, 400 and 640.
  const coils = Array.from({ length: count }, (_, index) => coil(400 + (index - (count - 1) / 2) * 240))
  return svg(800, 600, yard + coils.join(''))
}
