/*
 * Reads single rows: their value, name, marks and role. The role decides how a point is coloured,
 * and a row has just one even when several marks fall on it.
 */
import type { ChartRow, ChartSeries, Viz } from '@/api/assistant/chart-types'
import { isSameCode } from '@/utils/text'

export type Role = 'partial' | 'other' | 'anomaly' | 'peak' | 'top' | 'valley' | ''

export const ROLE_LABELS: Record<string, string | undefined> = {
  peak: '峰值',
  anomaly: '异常',
  valley: '谷值',
}

/** Only a finite number is a value: a text is none, even of digits. */
export function valueOf(row: ChartRow, { key }: ChartSeries) {
  const value = row[key]
  return typeof value === 'number' && Number.isFinite(value) ? value : undefined
}

export const labelOf = (row: ChartRow) => String(row.label ?? row.x ?? '')

export const marksAt = ({ marks = [] }: Viz, row: ChartRow) =>
  marks.filter(mark => mark.type !== 'partial' && isSameCode(mark.x, row.x))

export const averageOf = ({ marks }: Viz) => marks?.find(({ type }) => type === 'avg')

/**
 * The row's own flags win over marks, so an unfinished period marked as a peak is still partial.
 * Among marks the order of the list decides: anomaly before peak, top and valley.
 */
export function pointRole(viz: Viz, row: ChartRow): Role {
  if (row.partial) return 'partial'
  if (row.other) return 'other'
  const types = marksAt(viz, row).map(({ type }) => type)
  return (['anomaly', 'peak', 'top', 'valley'] as const).find(role => types.includes(role)) ?? ''
}
