/*
 * Checks a card's result and turns it into chart data the layouts can read. Only version 1 with a
 * known kind is accepted. The lists are rebuilt after the spread, so they replace whatever the
 * card held under those names.
 */
import type { ChartKind, ChartMark, ChartRow, ChartSeries, Viz } from '@/api/assistant/chart-types'
import type { AssistantCard } from '@/api/assistant/chat-types'
import { ifText } from '@/api/assistant/reply-parts'
import { isRecord, withoutNulls } from '@/utils/records'
import { recordsIn, resultOf } from '../../card-data'

export const KIND_LABELS: Record<ChartKind, string> = {
  kpi: '指标',
  bar: '柱状',
  line: '折线',
  donut: '环形',
  bar_line: '柱线',
  waterfall: '瀑布',
}

/**
 * Looks at own keys only, so an inherited name such as "toString" is no kind.
 */
const isKind = (kind: unknown): kind is ChartKind => Object.hasOwn(KIND_LABELS, String(kind))

/** Undefined for a card that can't be shown. */
export function readDataChartCard(card: AssistantCard) {
  const { viz: given } = resultOf(card)
  if (!isRecord(given) || given.v !== 1 || !isKind(given.chart)) return undefined
  const fields = withoutNulls(given)
  const viz: Viz = {
    ...fields,
    v: given.v,
    chart: given.chart,
    alternatives: Array.isArray(fields.alternatives) ? fields.alternatives.filter(isKind) : [],
    series: recordsIn<ChartSeries>(fields.series),
    dataset: recordsIn<ChartRow>(fields.dataset),
    marks: recordsIn<ChartMark>(fields.marks),
  }
  // At least one series and one row are required, which lets later code read the first of each.
  return viz.series.length && viz.dataset.length
    ? { title: card.title ?? ifText(fields.title), viz }
    : undefined
}
