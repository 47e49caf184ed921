// Which layout a kind of chart takes, how high it is, and which row lies under a finger.
import type { ChartKind, Viz } from '@/api/assistant/chart-types'
import { isDirect, layoutHorizontalChart } from './horizontal'
import { averageOf, labelOf } from './rows'
import type { CartesianLayout, Point, Size } from './shapes'
import { layoutVerticalChart } from './vertical'
import { layoutWaterfall } from './waterfall'

const TOUCH_TOLERANCE = 4

/**
 * A category axis counts as long past 6 names, past 4 characters in one name, or past 16 in total.
 * Six names of 3 characters each make 18, so they already turn the bars sideways.
 */
function isLongCategoryAxis({ x, dataset }: Viz) {
  const names = dataset.map(labelOf)
  return (
    x?.type === 'category' &&
    (names.length > 6 || names.some(name => name.length > 4) || names.join('').length > 16)
  )
}

const isHorizontal = (viz: Viz, kind: ChartKind) => kind === 'bar' && isLongCategoryAxis(viz)

export function chartCanvasHeight(viz: Viz, kind: ChartKind) {
  const rows = viz.dataset.length
  if (kind === 'donut') return 260
  if (kind === 'waterfall') return Math.max(120, rows * 30 + 12)
  if (!isHorizontal(viz, kind)) return 220
  // Ten rows of one series with an average take 10 * 26 + 12 + 24 = 296; with two series they take
  // 300.
  return isDirect(viz)
    ? Math.max(84, rows * 26 + 12 + (averageOf(viz) ? 24 : 0))
    : Math.max(220, rows * 26 + 40)
}

export function layoutCartesianChart(viz: Viz, kind: ChartKind, size: Size) {
  if (kind === 'waterfall') return layoutWaterfall(viz, size)
  return isHorizontal(viz, kind) ? layoutHorizontalChart(viz, size) : layoutVerticalChart(viz, kind, size)
}

/** The dataset's index, or -1. The value beside a bar belongs to its row. */
export function hitTestCartesian(
  { plot, slot, labels, horizontal, barLabels, width }: CartesianLayout,
  { x, y }: Point,
) {
  const isWithin = (at: number, from: number, to: number) =>
    at >= from - TOUCH_TOLERANCE && at <= to + TOUCH_TOLERANCE
  // Where values are written beside the bars, the touch area reaches the canvas's right edge.
  if (!isWithin(x, plot.l, barLabels?.length ? width : plot.r) || !isWithin(y, plot.t, plot.b)) return -1
  // The tolerance lets a touch fall just outside the slots: 3 pixels above the plot gives index
  // -1, where no label exists, and the answer is -1.
  const index = Math.floor((horizontal ? y - plot.t : x - plot.l) / slot)
  return labels[index] ? index : -1
}
