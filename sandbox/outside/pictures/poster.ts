/*
 * Draws the parts that stand around the code on a poster: the name with its logo, a ribbon, the
 * three steps and the coloured foot. Each is a finished drawing without parameters and has its own
 * size.
 */
import { logo } from './brand'
import { circle, colour, fill, glyph, inset, svg, text } from './look'
import type { Drawing } from './look'

// What adorns the poster of a goods code.

const POSTER_BLUE = '#3F6CD3'

export const wordmark: Drawing = () =>
  svg(
    380,
    76,
    inset(logo('truck', '#FF9A2E', colour.brand), 0, 0, 76, 76) +
      text('舟衡货主', 96, 38, { size: 54, tint: colour.ink, bold: true, anchor: 'start' }),
  )

export const scanRibbon: Drawing = () =>
  svg(
    60,
    82,
    `<path d="M0 8a8 8 0 0 1 8-8h44a8 8 0 0 1 8 8v74L30 66 0 82z" ${fill(colour.brand)}/>` +
      glyph('scan', colour.white, 30, 33, 38),
  )

const STEPS = [
  ['messages', '打开微信'],
  ['scan', '扫一扫'],
  ['truck-delivery', '接单'],
] as const

export const scanSteps: Drawing = () =>
  svg(
    480,
    110,
    STEPS.map(([icon, words], index) => {
      // The centres fall on 70, 240 and 410, which leaves 70 free at both ends of the 480.
      const x = 70 + index * 170
      // Half a step back is the middle between two discs, at 155 and 325; index 0 is falsy, so
      // nothing points at the first.
      const arrow = index ? glyph('chevron-right', colour.grey, x - 85, 38, 28) : ''
      const disc = circle(x, 38, 34, fill(POSTER_BLUE, 0.1)) + glyph(icon, POSTER_BLUE, x, 38, 38)
      return arrow + disc + text(words, x, 94, { size: 22, tint: colour.ink })
    }).join(''),
  )

/**
 * Later paths cover earlier ones: white ground, pale wave, full wave.
 */
export const posterFoot: Drawing = () =>
  svg(
    810,
    160,
    `<path d="M0 0H810V160H0Z" ${fill(colour.white)}/>` +
      `<path d="M0 50Q220 90 440 40T810 20V160H0Z" ${fill(POSTER_BLUE, 0.3)}/>` +
      `<path d="M0 20Q200 0 420 50T810 50V160H0Z" ${fill(POSTER_BLUE)}/>`,
  )
