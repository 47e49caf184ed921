import { box, circle, colour, fill, glyph, svg, text } from './look'
import type { Drawing } from './look'

/** A plain icon. */
export const icon =
  (name: string, tint = colour.ink, size = 48): Drawing =>
  () =>
    svg(size, size, glyph(name, tint, size / 2, size / 2, size))

/** A menu icon: dark lines over a dab of colour. */
export const spot =
  (name: string, tint = colour.brand, size = 48): Drawing =>
  () =>
    svg(
      size,
      size,
      circle(size * 0.6, size * 0.6, size * 0.32, fill(tint, 0.2)) +
        glyph(name, colour.ink, size * 0.48, size * 0.48, size * 0.74, 1.5),
    )

/** A white icon on a full disc. */
export const disc =
  (name: string, tint = colour.brand, size = 48): Drawing =>
  () =>
    svg(
      size,
      size,
      circle(size / 2, size / 2, size / 2, fill(tint)) +
        glyph(name, colour.white, size / 2, size / 2, size * 0.6, 2),
    )

/** One character on a full disc. */
export const badge =
  (letter: string, tint: string, size = 48): Drawing =>
  () =>
    svg(
      size,
      size,
      circle(size / 2, size / 2, size / 2, fill(tint)) +
        text(letter, size / 2, size / 2, { size: size * 0.56, tint: colour.white, bold: true }),
    )

/** Words on a small plate: tags, round-cornered buttons, stamps. */
export const plate =
  (words: string, tint: string, width: number, height: number, radius = height / 2): Drawing =>
  () =>
    svg(
      width,
      height,
      box(0, 0, width, height, radius, fill(tint)) +
        text(words, width / 2, height / 2, {
          size: Math.min(height * 0.5, (width * 0.76) / words.length),
          tint: colour.white,
          bold: true,
        }),
    )
