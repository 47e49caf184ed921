import type { ChartSeries, Viz } from '@/api/assistant/chart-types'
import { asText } from '@/utils/text'
import { formatAxisNumber, niceTicks } from './numbers'
import { seriesColor } from './palette'
import { averageOf, valueOf } from './rows'
import type { Tick } from './shapes'

/** The axis of values for these series. It holds 0, and reaches below only where that is asked for. */
export function valueAxis(viz: Viz, series: ChartSeries[], { showsNegatives = false } = {}) {
  const values = series.flatMap(one => viz.dataset.map(row => valueOf(row, one) ?? 0))
  const max = Math.max(0, ...values)
  const min = showsNegatives ? Math.min(0, ...values) : 0
  const posOf = (value: number) => (value - min) / (max - min || 1)
  const ticks: Tick[] = niceTicks(max).map(value => ({ pos: posOf(value), text: formatAxisNumber(value) }))

  const { value, text = '' } = averageOf(viz) ?? {}
  const avg =
    typeof value === 'number' && value >= min && value <= max ? { pos: posOf(value), text } : undefined
  return { posOf, ticks, avg }
}

/** A chart of one series needs none. */
export const legendOf = (viz: Viz, drawn = viz.series) =>
  viz.series.length > 1
    ? drawn.map(({ label }, index) => ({ label: asText(label), color: seriesColor(index) }))
    : []

export const topMarginOf = (viz: Viz) => (viz.series.length > 1 ? 18 : 6)
