/*
 * Lays out upright bars, lines, or both on two scales. The value axes come first, because the
 * widths of their tick texts set the side margins; the margins give the slots, and the slots place
 * the rows. These are gathered in one frame that the helpers for bars, lines and capsules read. A
 * helper is also given the axis its values belong to, since with two scales the same number lies
 * at different heights.
 */
import type { ChartKind, ChartSeries, Viz } from '@/api/assistant/chart-types'
import { legendOf, topMarginOf, valueAxis } from './axis'
import { formatChartNumber } from './numbers'
import { chartPalette, roleColor, seriesColor } from './palette'
import { averageOf, labelOf, pointRole, ROLE_LABELS, valueOf } from './rows'
import {
  clamp,
  slotsBetween,
  type Bar,
  type CartesianLayout,
  type Line,
  type LinePoint,
  type Size,
  type Tick,
} from './shapes'
import { estimateTextWidth, widestOf } from './text-width'

export const CAPSULE = { height: 16, textSize: 11 }
/** A label that is wider stands at a slant. */
const WIDEST_UPRIGHT_LABEL = 28
export const WIDEST_TURNED_LABEL = 64

type Axis = ReturnType<typeof valueAxis>

/** Where things are, once the margins are known. */
interface Frame extends Size, Pick<CartesianLayout, 'plot' | 'slot' | 'labels'> {
  viz: Viz
  yOf: (value: number, axis: Axis) => number
}

const roomFor = (ticks: Tick[]) => widestOf(ticks.map(({ text }) => text)) + 10

/** Upright bars, lines, or bars with a line on a scale of its own. */
export function layoutVerticalChart(viz: Viz, kind: ChartKind, size: Size): CartesianLayout {
  const { series } = viz
  // Two scales need exactly two series. Otherwise all series share the left one, and all of them
  // are drawn as bars unless the kind is a line.
  const isDual = kind === 'bar_line' && series.length === 2
  const left = valueAxis(viz, isDual ? [series[0]] : series)
  const right = isDual ? valueAxis(viz, [series[1]]) : undefined
  const names = viz.dataset.map(labelOf)
  const hasTurnedLabels = widestOf(names) > WIDEST_UPRIGHT_LABEL
  // A text turned by 45 degrees reaches down by its width / √2. At the limit of 64 that is about
  // 45, so the bottom margin becomes about 57.
  const slant = Math.min(widestOf(names), WIDEST_TURNED_LABEL) * Math.SQRT1_2
  const plot = {
    l: roomFor(left.ticks),
    t: topMarginOf(viz) + (notableRows(viz).length ? 22 : 0),
    r: size.width - (right ? roomFor(right.ticks) : 8),
    b: size.height - (hasTurnedLabels ? Math.max(36, slant + 12) : 18),
  }
  const slots = slotsBetween(plot.l, plot.r, names)
  // A value below the axis is held at the plot's bottom edge, so a bar never gets a negative
  // height.
  const yOf = (value: number, axis: Axis) => plot.b - Math.max(0, axis.posOf(value)) * (plot.b - plot.t)
  const frame: Frame = { ...size, ...slots, plot, viz, yOf }

  const barSeries = kind === 'line' ? [] : isDual ? [series[0]] : series
  // Whatever is not drawn as bars becomes a line, so the two lists share no series.
  const lineSeries = series.filter(one => !barSeries.includes(one))
  return {
    ...size,
    ...slots,
    horizontal: false,
    plot,
    hasTurnedLabels,
    ticks: left.ticks,
    rightAxis: right && { ticks: right.ticks, unit: series[1].unit },
    avg: isDual ? undefined : left.avg,
    bars: barsOf(frame, barSeries, left),
    lines: lineSeries.map(one => lineOf(frame, one, right ?? left)),
    capsules: capsulesOf(frame, left),
    legend: legendOf(viz),
  }
}

function barsOf({ viz, plot, slot, labels, yOf }: Frame, series: ChartSeries[], axis: Axis) {
  // The group takes at most 62% of its slot or 48 pixels, and a bar at most 16. Two series in a
  // slot of 50 get 31 / 2 = 15.5 each.
  const w = Math.min(Math.min(slot * 0.62, 48) / series.length, 16)
  return viz.dataset.flatMap((row, index) =>
    series.flatMap((one, place): Bar[] => {
      const value = valueOf(row, one)
      if (value === undefined) return []
      // Marks colour only the first series, but an unfinished period turns the bars of every
      // series faint.
      const role = place === 0 || row.partial ? pointRole(viz, row) : ''
      // Centres the group on the slot: with two series the bars start at pos - w and at pos.
      const x = labels[index].pos + w * (place - series.length / 2)
      const y = yOf(value, axis)
      const color = roleColor(role, seriesColor(place))
      return [{ x, y, w, h: plot.b - y, color, direction: 'up', isFaint: role === 'partial' }]
    }),
  )
}

function lineOf({ viz, labels, yOf }: Frame, series: ChartSeries, axis: Axis): Line {
  // The colour follows the place among all series, so a line drawn over bars takes the second
  // colour though it is the only line.
  const color = seriesColor(viz.series.indexOf(series))
  const line: Line = { color, runs: [], tail: [], points: [], isFilled: viz.series.length === 1 }
  let before: LinePoint | undefined
  viz.dataset.forEach((row, index) => {
    const value = valueOf(row, series)
    // A missing value breaks the line: with no point before it, the next finished one opens a new
    // run.
    if (value === undefined) return void (before = undefined)
    const point = { x: labels[index].pos, y: yOf(value, axis), role: pointRole(viz, row) }
    // An unfinished period is joined to the point before it by a dashed piece and never enters a
    // run. A finished point after it starts a new run, so no solid line leads away from an
    // unfinished one.
    if (row.partial) {
      if (before) line.tail.push([before, point])
    } else if (before && before.role !== 'partial') line.runs.at(-1)!.push(point)
    else line.runs.push([point])
    line.points.push(point)
    before = point
  })
  return line
}

/** Peaks, valleys and anomalies of the first series. */
const notableRows = (viz: Viz) =>
  viz.dataset.flatMap((row, index) => {
    const role = pointRole(viz, row)
    const value = valueOf(row, viz.series[0])
    // Only roles with a label pass, so top, partial and other rows get no capsule.
    return ROLE_LABELS[role] && value !== undefined ? [{ index, role, value }] : []
  })

function capsulesOf({ viz, plot, labels, yOf, ...size }: Frame, axis: Axis) {
  // Without an average no value lies below it, and all capsules stay above their points.
  const average = averageOf(viz)?.value ?? -Infinity
  return notableRows(viz).map(({ index, role, value }) => {
    const text = `${ROLE_LABELS[role]} ${formatChartNumber(value)}`
    const width = estimateTextWidth(text, CAPSULE.textSize) + 14
    // A capsule stands 16 pixels above its point, where it could meet the average line if the
    // value is lower. Such a capsule moves below the plot, unless the point lies in the bottom
    // quarter.
    const wouldCoverAverage = value < average && axis.posOf(value) > 0.25
    return {
      text,
      width,
      color: roleColor(role, chartPalette.primary),
      x: clamp(labels[index].pos, width / 2, size.width - width / 2),
      y: wouldCoverAverage ? Math.min(plot.b + 16, size.height - CAPSULE.height / 2) : yOf(value, axis) - 16,
    }
  })
}
