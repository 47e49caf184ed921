/*
 * Turns the first series into the slices of a ring and finds the slice under a point. Shares are
 * sorted and coloured first, then laid out as angles from the top, and the hit test compares
 * against those same angles. The row's dataset index is taken before sorting and travels along, so
 * a slice still leads back to its row.
 */
import type { Viz } from '@/api/assistant/chart-types'
import { formatChartNumber, percentOf } from './numbers'
import { donutPalette } from './palette'
import { labelOf, valueOf } from './rows'
import type { Point, Size } from './shapes'

const TOP = -Math.PI / 2
const TURN = 2 * Math.PI

/** Of the first series: the largest first, and the row that gathers the rest last. */
export function donutShares({ dataset, series }: Viz) {
  const rows = dataset.map((row, index) => ({ row, index, value: valueOf(row, series[0]) ?? 0 }))
  const total = rows.reduce((sum, { value }) => sum + value, 0)
  const shares = rows
    .sort(
      (one, other) =>
        Number(Boolean(one.row.other)) - Number(Boolean(other.row.other)) || other.value - one.value,
    )
    .map(({ row, index, value }, place) => ({
      index,
      value,
      name: labelOf(row),
      color: donutPalette[place % donutPalette.length],
      count: formatChartNumber(value),
      percent: percentOf(value, total),
    }))
  return { total, shares }
}

export function layoutDonut(viz: Viz, { width, height }: Size) {
  // Zero and negative values get no slice, so the angles need their own sum to fill the ring. With
  // nothing left the list is empty and the division by it never runs.
  const shares = donutShares(viz).shares.filter(({ value }) => value > 0)
  const whole = shares.reduce((sum, { value }) => sum + value, 0)
  const gap = shares.length > 1 ? 0.04 : 0
  let angle = TOP
  const slices = shares.map(({ index, color, value }) => {
    const start = angle + gap / 2
    angle += (value / whole) * TURN
    return { index, color, start, end: angle - gap / 2 }
  })
  const r = 0.32 * Math.min(width, height)
  return { cx: width / 2, cy: height * 0.42, r, innerR: r * 0.656, slices }
}

export type DonutLayout = ReturnType<typeof layoutDonut>

/** The dataset's index, or -1. */
export function hitTestDonut({ cx, cy, r, innerR, slices }: DonutLayout, { x, y }: Point) {
  const distance = Math.hypot(x - cx, y - cy)
  if (distance < innerR || distance > r) return -1
  const bearing = Math.atan2(y - cy, x - cx)
  // Slices run from -π/2 to 3π/2 but atan2 ends at π, so the upper left quarter needs a full turn
  // added: -3π/4 becomes 5π/4.
  const angle = bearing < TOP ? bearing + TURN : bearing
  return slices.find(({ start, end }) => angle >= start && angle <= end)?.index ?? -1
}
