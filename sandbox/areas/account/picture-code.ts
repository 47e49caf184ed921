/*
 * Turns a short string of digits into a greyscale picture held as one byte per pixel, row after
 * row. The buffer starts as blank paper, the scratches go in next and the digits last, so the ink
 * covers the scratches where they meet. Nothing is random or remembered: the same code and turn
 * give the same picture.
 */
import { png } from '../../formats/png'

/** Digits of 5 × 7 dots, one row per item. */
const digits: Record<string, string[]> = {
  '0': ['01110', '10001', '10011', '10101', '11001', '10001', '01110'],
  '1': ['00100', '01100', '00100', '00100', '00100', '00100', '01110'],
  '2': ['01110', '10001', '00001', '00110', '01000', '10000', '11111'],
  '3': ['11110', '00001', '00001', '01110', '00001', '00001', '11110'],
  '4': ['00010', '00110', '01010', '10010', '11111', '00010', '00010'],
  '5': ['11111', '10000', '11110', '00001', '00001', '10001', '01110'],
  '6': ['00110', '01000', '10000', '11110', '10001', '10001', '01110'],
  '7': ['11111', '00001', '00010', '00100', '01000', '01000', '01000'],
  '8': ['01110', '10001', '10001', '01110', '10001', '10001', '01110'],
  '9': ['01110', '10001', '10001', '01111', '00001', '00010', '01100'],
}
const dot = 4
const width = 120
const height = 40
const paper = 245
const ink = 60
const scratch = 190

/** A small grey PNG of four digits. `turn` moves digits and scratches, so that each picture looks new. */
export function drawCode(code: string, turn: number) {
  const pixels = Buffer.alloc(width * height, paper)
  for (let x = 0; x < width; x++) {
    // Each line rises more slowly than the one before, by x/2, x/4 and x/8. With turn 1, the first
    // line is at row 7 + 0 + 5 = 12 when x is 10.
    for (const line of [0, 1, 2])
      pixels[((turn * 7 + line * 13 + (x >> (line + 1))) % height) * width + x] = scratch
  }
  ;[...code].forEach((digit, place) => {
    // A digit is 20 pixels wide, so the fourth spans 92 to 111. A fifth would start at 120 and
    // spill into the next row.
    const left = 8 + place * 28
    const top = 2 + ((turn * (place + 3)) % 9)
    digits[digit]!.forEach((row, y) =>
      [...row].forEach((filled, x) => {
        if (filled === '0') return
        for (let line = 0; line < dot; line++) {
          const start = (top + y * dot + line) * width + left + x * dot
          pixels.fill(ink, start, start + dot)
        }
      }),
    )
  })
  return png(pixels, width)
}
