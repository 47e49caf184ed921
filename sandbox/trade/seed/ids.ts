// The seeded records by name, for walks: `SOURCES.twoQuotes`, `WAYBILLS.matchLoaded`, `ORDERS.wonByUs`.
import { SOURCE_ROWS, TMS_WAYBILLS, type SourceRow } from './rows'

type Rows = typeof SOURCE_ROWS
export type SourceName = keyof Rows
export type WaybillName =
  | { [Name in SourceName]: Rows[Name] extends { waybills: infer Named } ? keyof Named : never }[SourceName]
  | keyof typeof TMS_WAYBILLS

const numbered = <Name extends string>(names: string[], prefix: string, first: number) =>
  Object.fromEntries(names.map((name, index) => [name, prefix + (first + index)])) as Record<Name, string>

const waybillNames = Object.values<SourceRow>(SOURCE_ROWS).flatMap(row => Object.keys(row.waybills ?? {}))

export const SOURCES = numbered<SourceName>(Object.keys(SOURCE_ROWS), '', 8_500_001)

export const WAYBILLS = numbered<WaybillName>(
  [...waybillNames, ...Object.keys(TMS_WAYBILLS)],
  'YD',
  8_510_001,
)

/** An order is named like its goods source. */
export const ORDERS = numbered<'ordered' | 'wonByUs' | 'lostByUs'>(
  ['ordered', 'wonByUs', 'lostByUs'],
  'DD',
  8_520_001,
)
