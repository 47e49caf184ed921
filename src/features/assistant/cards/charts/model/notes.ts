// What is said in words around a chart.
import type { ChartKind, ChartMark, Viz } from '@/api/assistant/chart-types'
import { isSameCode, joined } from '@/utils/text'
import { donutShares } from './donut'
import { formatChartNumber, percentOf } from './numbers'
import { labelOf, marksAt, ROLE_LABELS, valueOf } from './rows'

const CHIP_ORDER = ['peak', 'top', 'anomaly', 'valley', 'trend', 'concentration', 'partial']

export const withUnit = (label = '', unit?: string) => (unit ? `${label}（${unit}）` : label)

function chipOf({ dataset, series }: Viz, { type, x, value, text = '', series: key }: ChartMark) {
  const index = dataset.findIndex(row => isSameCode(row.x, x))
  const name = dataset[index]?.label
  if (type === 'partial') return { type, index, text: joined(' ', name, text) }
  if (index < 0 || !ROLE_LABELS[type]) return { type, index, text }
  const unit = series.find(one => one.key === key)?.unit ?? ''
  return { type, index, text: `${joined(' ', ROLE_LABELS[type], name)} · ${formatChartNumber(value)}${unit}` }
}

/** One for each mark but the average. `index` is its row, or -1. */
export const chipsOf = (viz: Viz) =>
  (viz.marks ?? [])
    .filter(({ type }) => type !== 'avg')
    .map(mark => chipOf(viz, mark))
    .sort((one, other) => CHIP_ORDER.indexOf(one.type) - CHIP_ORDER.indexOf(other.type))

/** All that is known of one row. */
export function infoOf(viz: Viz, kind: ChartKind, index: number) {
  const row = viz.dataset[index]
  const total = kind === 'donut' ? donutShares(viz).total : 0
  const values = viz.series.map((series, place) => {
    const value = valueOf(row, series)
    // The ring shows the first series: another's value is no share of it.
    const share = place === 0 && value !== undefined && total > 0 ? `（${percentOf(value, total)}%）` : ''
    return `${series.label ?? ''}：${formatChartNumber(value)}${series.unit ?? ''}${share}`
  })
  return {
    title: labelOf(row) + (row.partial ? '（未结束）' : ''),
    lines: [...values, ...marksAt(viz, row).flatMap(({ text }) => text || [])],
  }
}
