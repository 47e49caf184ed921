import type { ApiResponse } from './types'

/** The body of a paged query. Pages count from 1. */
export interface PageQuery<Filter = object> {
  currentPage: number
  pageLength: number
  /** Whether the answer tells how many rows there are. */
  countTotal?: boolean
  filterModel: Filter
}

/** Some services answer with a list, or with a record that holds it. */
export type Rows<Row> = Row[] | { list?: Row[]; records?: Row[]; rows?: Row[] } | null | undefined

export function rowsOf<Row>(model: Rows<Row>): Row[] {
  if (Array.isArray(model)) return model
  return [model?.list, model?.records, model?.rows].find(Array.isArray) ?? []
}

/** An answer as one page of a list. */
export const listPageOf = <Row>({ model, total }: ApiResponse<Rows<Row>>) => ({ list: rowsOf(model), total })
