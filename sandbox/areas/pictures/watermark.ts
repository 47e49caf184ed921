/**
 * Lays watermark text over a photo inside an SVG, with `<` and `&` written as character references
 * so that the text can't break the markup.
 */
const escaped = (text: string) => text.replace(/[<&]/g, sign => `&#${sign.charCodeAt(0)};`)

/** The photo inside a drawing, with the text's lines in its lower left corner. */
export function withWatermark(photo: Uint8Array, text: string, width: number, height: number) {
  const size = width / 28
  // Reversed, so that the last line is row 0 at the bottom. At 1120 by 840 the size is 40: the
  // last line lies at y 800, the one above at 744.
  const lines = text
    .split('\n')
    .reverse()
    .map((line, row) => `<text x="${size}" y="${height - size * (1 + row * 1.4)}">${escaped(line)}</text>`)
  return new TextEncoder().encode(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
      <image width="${width}" height="${height}" href="data:image/jpeg;base64,${Buffer.from(photo).toString('base64')}"/>
      <g font-size="${size}" fill="#fff" stroke="#0008" stroke-width="${size / 8}" paint-order="stroke">${lines.join('')}</g>
    </svg>`,
  )
}
