/*
 * Draws the sample documents that users see as examples, all in one space of 330 by 210. `card`
 * lays a body of labels and bars on a framed ground and gives back markup, not a drawing; `sample`
 * wraps that markup in the picture. The two sides of the identity card are fixed strings made once
 * on import, while `licence` builds its card for the title it is given.
 */
import { box, circle, colour, fill, glyph, gradient, svg, text } from './look'
import type { Drawing } from './look'

/**
 * Bars instead of writing, one for each width, the nth lying n * step below y: `lines(72, 104,
 * [108, 76])` puts them at 104 and 126.
 */
const lines = (x: number, y: number, widths: number[], step = 22, tint = '#B9C7DE') =>
  widths.map((width, n) => box(x, y + n * step, width, 8, 4, fill(tint))).join('')

/**
 * The frame is 3 wide and centred on its edge, so the box starts at 1.5 and ends at 328.5;
 * otherwise the picture would cut it.
 */
const card = (stops: string[], edge: string, body: string) =>
  gradient('paper', stops, 30) +
  box(1.5, 1.5, 327, 207, 14, `fill="url(#paper)" stroke="${edge}" stroke-width="3"`) +
  body

/**
 * A bar is 8 high, so it starts 4 above its label's y: 40 for the label at 44.
 */
export const idFront = card(
  ['#F3F8FF', '#DCEAFF'],
  '#B9C7DE',
  text('姓名', 28, 44, { size: 15, tint: colour.text, anchor: 'start' }) +
    lines(72, 40, [54]) +
    text('性别', 28, 76, { size: 15, tint: colour.text, anchor: 'start' }) +
    lines(72, 72, [30]) +
    text('住址', 28, 108, { size: 15, tint: colour.text, anchor: 'start' }) +
    lines(72, 104, [108, 76]) +
    lines(28, 168, [200], 22, '#8FA6CC') +
    box(224, 34, 78, 102, 8, fill(colour.white)) +
    glyph('user-filled', '#9DB7DF', 263, 88, 74),
)

export const idBack = card(
  ['#F3F8FF', '#DCEAFF'],
  '#B9C7DE',
  circle(62, 58, 30, fill('#FFD9D6')) +
    glyph('star-filled', colour.red, 62, 58, 30) +
    lines(116, 44, [170], 22, '#8FA6CC') +
    text('居民身份证', 200, 82, { size: 22, tint: colour.text, bold: true }) +
    text('有效期限', 72, 160, { size: 15, tint: colour.text, anchor: 'start' }) +
    lines(144, 156, [130]),
)

/** The field that shows it has its camera in the middle: the title stands above that. */
export const licence = (title: string) =>
  card(
    ['#FFFDF8', '#FFF1DC'],
    '#E9C48F',
    box(14, 14, 302, 182, 8, 'stroke="#E9C48F" stroke-width="2"') +
      circle(44, 44, 14, fill('#FFD9D6')) +
      glyph('star-filled', colour.red, 44, 44, 16) +
      text(title, 165, 44, { size: title.length > 6 ? 20 : 24, tint: colour.ink, bold: true }) +
      lines(40, 88, [120, 96, 132, 70], 24, '#E3D3BA') +
      lines(190, 88, [96, 70], 24, '#E3D3BA') +
      circle(252, 160, 22, `stroke="${colour.red}" stroke-width="3" opacity=".55"`) +
      `<g opacity=".55">${glyph('star-filled', colour.red, 252, 160, 18)}</g>`,
  )

/** A sample of a document for the places where users photograph theirs. */
export const sample =
  (paper: string): Drawing =>
  () =>
    svg(330, 210, paper)
