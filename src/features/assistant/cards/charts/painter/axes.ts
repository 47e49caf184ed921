/*
 * Draws the grid, the average and the names of the rows from a finished layout. Positions on the
 * value axis are fractions, which one helper turns into lines across the plot, upright for
 * sideways bars and level otherwise. Names are shortened, wrapped, turned or thinned out to suit
 * the room the layout left for them.
 */
import type { Pen } from '@/kit/screen/canvas'
import { chartPalette } from '../model/palette'
import type { CartesianLayout, Point, Tick } from '../model/shapes'
import { truncateToWidth, widestOf, wrapToWidth } from '../model/text-width'
import { WIDEST_TURNED_LABEL } from '../model/vertical'
import { stroke, trace, write } from './pen'

const LINE_HEIGHT = 12

/** The two ends of a line across the plot, at a place on the axis of values. */
function across({ horizontal, plot: { l, t, r, b } }: CartesianLayout, { pos }: Tick): [Point, Point] {
  const x = l + pos * (r - l)
  // Canvas y grows downwards, so the fraction is measured up from the bottom edge.
  const y = b - pos * (b - t)
  return horizontal
    ? [
        { x, y: t },
        { x, y: b },
      ]
    : [
        { x: l, y },
        { x: r, y },
      ]
}

export function drawValueAxes(pen: Pen, layout: CartesianLayout) {
  for (const tick of layout.ticks) {
    const [start, end] = across(layout, tick)
    trace(pen, [start, end])
    stroke(pen, chartPalette.grid)
    if (layout.horizontal) write(pen, tick.text, { x: end.x, y: end.y + 10 }, { align: 'center' })
    else write(pen, tick.text, { x: start.x - 6, y: start.y }, { align: 'right' })
  }
  const { ticks = [], unit = '' } = layout.rightAxis ?? {}
  // The right axis has its own texts but shares the plot's height, and it draws no grid lines of
  // its own.
  for (const tick of ticks) write(pen, tick.text, { x: layout.plot.r + 6, y: across(layout, tick)[1].y })
  if (unit) write(pen, unit, { x: layout.width - 2, y: 8 }, { align: 'right' })
}

export function drawAverage(pen: Pen, layout: CartesianLayout, average: Tick) {
  const [start, end] = across(layout, average)
  trace(pen, [start, end])
  stroke(pen, chartPalette.axis, { isDashed: true })
  // Over sideways bars the text stands centred above the plot's top edge; otherwise it sits on the
  // line's left end, with a halo to set it off from what is drawn there.
  if (layout.horizontal) write(pen, average.text, { x: start.x, y: start.y - 7 }, { align: 'center' })
  else write(pen, average.text, { x: start.x + 4, y: start.y - 7 }, { hasHalo: true })
}

export function drawRowLabels(pen: Pen, layout: CartesianLayout) {
  if (layout.horizontal) drawLabelsBeside(pen, layout)
  else if (layout.hasTurnedLabels) drawTurnedLabels(pen, layout)
  else drawLabelsBelow(pen, layout)
}

function drawLabelsBeside(pen: Pen, { labels, plot, slot }: CartesianLayout) {
  // The text ends 6 pixels before the plot, so taking off 10 leaves 4 free at the canvas's edge.
  const room = plot.l - 10
  for (const { text, pos } of labels) {
    // Two lines of 12 need a slot of at least 24; in a lower one the name is cut to a single line.
    const lines = slot >= 2 * LINE_HEIGHT ? wrapToWidth(text, room) : [truncateToWidth(text, room)]
    // Keeps the block centred on the row: two lines are written at pos - 6 and pos + 6.
    const top = pos - ((lines.length - 1) * LINE_HEIGHT) / 2
    lines.forEach((line, index) =>
      write(pen, line, { x: plot.l - 6, y: top + index * LINE_HEIGHT }, { align: 'right' }),
    )
  }
}

/** Where labels would touch, only every second, third… is written. */
const thinnedOut = ({ labels, slot }: CartesianLayout, room: number) =>
  labels.filter((_, index) => index % Math.ceil(room / slot) === 0)

function drawTurnedLabels(pen: Pen, layout: CartesianLayout) {
  // Turned names lie side by side, so each needs only the height of a line. With slots of 5
  // pixels, 12 / 5 rounds up to 3 and every third name is written.
  for (const { text, pos } of thinnedOut(layout, LINE_HEIGHT)) {
    // Moving the origin before turning makes the text end under its slot and run down to the left.
    // Saving and restoring keeps the turn from adding up over the names.
    pen.save()
    pen.translate(pos, layout.plot.b + 8)
    pen.rotate(-Math.PI / 4)
    write(pen, truncateToWidth(text, WIDEST_TURNED_LABEL), { x: 0, y: 0 }, { align: 'right' })
    pen.restore()
  }
}

function drawLabelsBelow(pen: Pen, layout: CartesianLayout) {
  // The widest name decides for all, with 6 pixels between neighbours. For a room of 30 and slots
  // of 20 every second name is written, beginning with the first.
  const room = widestOf(layout.labels.map(({ text }) => text)) + 6
  for (const { text, pos } of thinnedOut(layout, room))
    write(pen, text, { x: pos, y: layout.plot.b + 10 }, { align: 'center' })
}
