import { crc32, deflateSync } from 'node:zlib'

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
const [paper, ink, scratch] = [245, 60, 190]

/** A small grey PNG of four digits. `turn` moves digits and scratches, so that each picture looks new. */
export function drawCode(code: string, turn: number) {
  const pixels = Buffer.alloc(width * height, paper)
  for (let x = 0; x < width; x++) {
    for (const line of [0, 1, 2])
      pixels[((turn * 7 + line * 13 + (x >> (line + 1))) % height) * width + x] = scratch
  }
  ;[...code].forEach((digit, place) => {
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
  return encodePng(pixels)
}

function encodePng(pixels: Buffer) {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  header[8] = 8 // bits per pixel, in grey
  const rows = Array.from({ length: height }, (_, y) => [
    Buffer.from([0]),
    pixels.subarray(y * width, (y + 1) * width),
  ])
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(Buffer.concat(rows.flat()))),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

function chunk(type: string, data: Buffer) {
  const content = Buffer.concat([Buffer.from(type), data])
  const [length, checksum] = [Buffer.alloc(4), Buffer.alloc(4)]
  length.writeUInt32BE(data.length)
  checksum.writeUInt32BE(crc32(content))
  return Buffer.concat([length, content, checksum])
}
