// What follows from a filter's table of rows.
import { deepCopy } from '@/utils/records'
import type { FilterRow } from './rows'

/** `{ a } | { b }` becomes `{ a } & { b }`. */
type Joined<Parts> = (Parts extends unknown ? (part: Parts) => void : never) extends (all: infer All) => void
  ? All
  : never

/** What is filled into the sheet. An empty text or list is for all. */
export type ValuesOf<Row extends FilterRow> = Joined<Row['blank']> & object

export const blankOf = <Row extends FilterRow>(rows: readonly Row[]): ValuesOf<Row> =>
  deepCopy(Object.assign({}, ...rows.map(row => row.blank)))

/** To be asked anew for each request: "the last 30 days" end today. */
export const requestOf = <Row extends FilterRow>(
  rows: readonly Row[],
  values: NoInfer<ValuesOf<Row>>,
): Joined<ReturnType<Row['ask']>> => Object.assign({}, ...rows.map(row => row.ask(values)))

/** How many criteria differ from a blank sheet. */
export const countOf = <Row extends FilterRow>(rows: readonly Row[], values: NoInfer<ValuesOf<Row>>) =>
  rows.reduce((sum, row) => sum + row.count(values), 0)
