/*
 * Lays out sideways bars for the first series, one slot per row from top to bottom. Names and
 * formatted values are measured first, because their widths set the margins; slots and the value
 * scale then turn rows and numbers into pixels. A lone series gets its values written beside the
 * bars in place of axis ticks.
 */
import type { Viz } from '@/api/assistant/chart-types'
import { legendOf, topMarginOf, valueAxis } from './axis'
import { formatChartNumber } from './numbers'
import { chartPalette, roleColor } from './palette'
import { averageOf, labelOf, pointRole, valueOf } from './rows'
import { clamp, slotsBetween, type Bar, type CartesianLayout, type Label, type Size } from './shapes'
import { widestOf } from './text-width'

/** It stands above the first bar. */
const AVERAGE_TEXT_HEIGHT = 12

/** Each bar bears its value, and there is no axis. */
export const isDirect = (viz: Viz) => viz.series.length === 1

/** Bars from left to right, of the first series, for groups with long names. */
export function layoutHorizontalChart(viz: Viz, size: Size): CartesianLayout {
  const [series] = viz.series
  const direct = isDirect(viz)
  const names = viz.dataset.map(labelOf)
  const values = viz.dataset.map(row => valueOf(row, series))
  const plot = {
    l: clamp(widestOf(names) + 10, 40, 120),
    t: topMarginOf(viz) + (averageOf(viz) ? AVERAGE_TEXT_HEIGHT : 0),
    r: size.width - (direct ? widestOf(values.map(formatChartNumber)) + 16 : 8),
    b: size.height - (direct ? 4 : 20),
  }
  const { slot, labels } = slotsBetween(plot.t, plot.b, names)
  // The scale works in fractions of the plot's width, and xOf turns them into pixels.
  const { posOf, ticks, avg } = valueAxis(viz, [series], { showsNegatives: true })
  const xOf = (value: number) => plot.l + posOf(value) * (plot.r - plot.l)
  const h = Math.min(slot / 2, direct ? 12 : 16)

  const bars: Bar[] = []
  const barLabels: Label[] = []
  values.forEach((value, index) => {
    // A row without a number keeps its slot and name but gets no bar, so a bar's place in the list
    // may differ from its row's index.
    if (value === undefined) return
    const role = pointRole(viz, viz.dataset[index])
    // A bar lies between 0 and its value. For -5 it runs from xOf(-5) to xOf(0), and its text
    // stands to the right of the zero line.
    const left = xOf(Math.min(0, value))
    const right = xOf(Math.max(0, value))
    const y = labels[index].pos
    bars.push({
      x: left,
      y: y - h / 2,
      w: right - left,
      h,
      color: roleColor(role, direct ? chartPalette.soft : chartPalette.primary),
      direction: value < 0 ? 'left' : 'right',
      isFaint: role === 'partial',
    })
    if (direct) barLabels.push({ x: right + 6, y, text: formatChartNumber(value) })
  })
  return {
    ...size,
    horizontal: true,
    plot,
    slot,
    labels,
    ticks: direct ? [] : ticks,
    avg,
    bars,
    barLabels,
    legend: legendOf(viz, [series]),
  }
}
