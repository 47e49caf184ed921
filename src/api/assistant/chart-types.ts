export type ChartKind = 'kpi' | 'bar' | 'line' | 'donut' | 'bar_line' | 'waterfall'

export interface ChartSeries {
  /** The field that holds its value in each row. */
  key: string
  label?: string
  unit?: string
}

export interface ChartRow {
  /** A category or a date. */
  x?: string | number
  label?: string
  /** Its period hasn't ended. */
  partial?: boolean
  /** It gathers all remaining groups. */
  other?: boolean
  /** "change" is a step of a waterfall, anything else a total. */
  wf?: string
  [seriesKey: string]: unknown
}

/** What the gateway has noticed in the figures. */
export interface ChartMark {
  /** "avg", "peak", "top", "anomaly", "valley", "trend", "concentration" or "partial". */
  type: string
  /** Of the row that it is about. */
  x?: string | number
  value?: number
  text?: string
  series?: string
}

export interface Spark {
  points?: { x: string; v: number; partial?: boolean }[]
  interval?: 'day' | 'week' | 'month'
}

export interface Viz {
  /** The payload's version. */
  v: number
  chart: ChartKind
  alternatives?: ChartKind[]
  title?: string
  series: ChartSeries[]
  dataset: ChartRow[]
  /** The dimension. Named groups have the type "category". */
  x?: { type?: string; label?: string }
  marks?: ChartMark[]
  spark?: Spark
  compare?: { dir?: 'up' | 'down'; pct?: number; label?: string }
  /** The dataset holds only the first groups. */
  truncated?: boolean
}
