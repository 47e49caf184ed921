// Draws what the model has laid out.
import { traceRoundRect, type Pen } from '@/kit/screen/canvas'
import type { DonutLayout } from '../model/donut'
import { chartPalette, roleColor } from '../model/palette'
import type { Bar, CartesianLayout, Line, LinePoint } from '../model/shapes'
import { estimateTextWidth } from '../model/text-width'
import { CAPSULE } from '../model/vertical'
import { drawAverage, drawRowLabels, drawValueAxes } from './axes'
import { fill, stroke, trace, write } from './pen'

/** Clockwise from the top left. */
const ROUNDED_CORNERS = { up: [3, 3, 0, 0], right: [0, 3, 3, 0], left: [3, 0, 0, 3] }

/**
 * The order of the calls is the stacking order, since later paint covers earlier: axes and row
 * labels lie under the bars, the average and the lines run over them, and capsules and bar labels
 * come last so that nothing hides their text.
 */
export function drawCartesianChart(pen: Pen, layout: CartesianLayout) {
  const { plot, avg, bars, lines = [], capsules = [], barLabels = [] } = layout
  drawValueAxes(pen, layout)
  drawRowLabels(pen, layout)
  for (const bar of bars) drawBar(pen, bar)
  if (avg) drawAverage(pen, layout, avg)
  for (const line of lines) drawLine(pen, line, plot.b)
  drawLegend(pen, layout)
  for (const { x, y, width, color, text } of capsules) {
    pen.beginPath()
    // The capsule is centred on its point, so half its width and height come off for the top left
    // corner. A radius of half the height makes both ends semicircles.
    traceRoundRect(pen, x - width / 2, y - CAPSULE.height / 2, width, CAPSULE.height, CAPSULE.height / 2)
    fill(pen, color)
    write(
      pen,
      text,
      { x, y: y + 0.5 },
      { align: 'center', color: chartPalette.ground, size: CAPSULE.textSize },
    )
  }
  for (const label of barLabels) write(pen, label.text, label, { color: chartPalette.text })
}

function drawBar(pen: Pen, { x, y, w, h, color, direction, isFaint }: Bar) {
  pen.beginPath()
  // The rounded corners are at the end the bar grows towards; the end at its base stays square.
  traceRoundRect(pen, x, y, w, h, ROUNDED_CORNERS[direction])
  fill(pen, color, isFaint ? 0.45 : 1)
}

function drawLine(pen: Pen, { color, runs, tail, points, isFilled }: Line, floor: number) {
  for (const run of runs) {
    if (isFilled) {
      // The run is taken down to the floor at its first and last x, so the fill covers the area
      // under it. A filled run needs at least one point, or run[0].x throws.
      trace(pen, [{ x: run[0].x, y: floor }, ...run, { x: run.at(-1)!.x, y: floor }])
      fill(pen, color, 0.08)
    }
    // Traced again without the floor points, or the stroke would also outline the sides of the
    // area.
    trace(pen, run)
    stroke(pen, color, { width: 2 })
  }
  for (const stretch of tail) {
    trace(pen, stretch)
    stroke(pen, color, { width: 2, isDashed: true })
  }
  for (const point of points) drawDot(pen, point, color)
}

function drawDot(pen: Pen, { x, y, role }: LinePoint, lineColor: string) {
  const isMarked = ['peak', 'top', 'anomaly', 'partial'].includes(role)
  const color = isMarked ? roleColor(role, lineColor) : lineColor
  pen.beginPath()
  pen.arc(x, y, role === 'partial' ? 3.5 : isMarked ? 4 : 2.5, 0, 2 * Math.PI)
  // A peak is a solid dot. The others are rings: the ground colour first hides the line beneath,
  // then the outline goes on.
  if (role === 'peak') return fill(pen, color)
  fill(pen, chartPalette.ground)
  stroke(pen, color, { width: 2 })
}

function drawLegend(pen: Pen, { legend = [], plot }: CartesianLayout) {
  let x = plot.l
  for (const { label, color } of legend) {
    pen.fillStyle = color
    pen.fillRect(x, 4, 8, 8)
    write(pen, label, { x: x + 12, y: 8 }, { color: chartPalette.text })
    // Moves past the swatch and its gap (12), the text and a space of 16: a label estimated at 30
    // wide puts the next entry 58 further right.
    x += 12 + estimateTextWidth(label) + 16
  }
}

export function drawDonut(pen: Pen, { cx, cy, r, innerR, slices }: DonutLayout) {
  // An empty slice has no area, but its outline would still cut a ground-coloured line across the
  // ring.
  for (const { start, end, color } of slices.filter(slice => slice.end > slice.start)) {
    pen.beginPath()
    pen.arc(cx, cy, r, start, end)
    // Runs back along the inner edge, against the clock, so that the path encloses a piece of the
    // ring and not a wedge.
    pen.arc(cx, cy, innerR, end, start, true)
    pen.closePath()
    fill(pen, color)
    stroke(pen, chartPalette.ground, { width: 2 })
  }
}
