// The seeded records by name, for walks: `SOURCES.twoQuotes`, `WAYBILLS.matchLoaded`, `ORDERS.wonByUs`.
import { CONSIGNED_WAYBILLS } from './consigned-rows'
import { ORDER_ROWS, SUB_ORDER_ROWS } from './order-rows'
import { SOURCE_ROWS, type SourceRow } from './rows'
import { TMS_WAYBILLS } from './tms-rows'

/** An order comes before its sub-orders. */
export const ALL_ROWS = { ...SOURCE_ROWS, ...ORDER_ROWS, ...SUB_ORDER_ROWS }

type Rows = typeof ALL_ROWS
export type SourceName = keyof Rows
export type WaybillName =
  | { [Name in SourceName]: Rows[Name] extends { waybills: infer Named } ? keyof Named : never }[SourceName]
  | keyof typeof TMS_WAYBILLS
  | keyof typeof CONSIGNED_WAYBILLS

/**
 * Numbers follow the order of the names, so a new row in the middle renumbers those behind it:
 * `ordered` is DD8520001, and `givenDispatching`, the fourth name, DD8520004.
 */
const numbered = <Name extends string>(names: string[], prefix: string, first: number) =>
  Object.fromEntries(names.map((name, index) => [name, prefix + (first + index)])) as Record<Name, string>

/**
 * Waybill names share one map across all rows. If two rows used the same name, the later number
 * would win and both waybills would get it.
 */
const waybillNames = Object.values<SourceRow>(ALL_ROWS).flatMap(row => Object.keys(row.waybills ?? {}))

export const SOURCES = numbered<SourceName>(Object.keys(ALL_ROWS), '', 8_500_001)

/**
 * The waybills of goods sources come first, so one more there moves the numbers of the two groups
 * after it.
 */
export const WAYBILLS = numbered<WaybillName>(
  [...waybillNames, ...Object.keys(TMS_WAYBILLS), ...Object.keys(CONSIGNED_WAYBILLS)],
  'YD',
  8_510_001,
)

/** An order is named like its goods source. */
export const ORDERS = numbered<'ordered' | 'wonByUs' | 'lostByUs' | keyof typeof ORDER_ROWS>(
  ['ordered', 'wonByUs', 'lostByUs', ...Object.keys(ORDER_ROWS)],
  'DD',
  8_520_001,
)
