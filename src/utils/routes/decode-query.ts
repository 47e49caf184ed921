import type { Query } from '@/kit/pages'
import { decodeOnce } from './decoding'

/** What a page was opened with, to be told to another one. */
export const decodeQuery = (query: Query): Query =>
  Object.fromEntries(Object.entries(query).map(([name, value]) => [name, decodeOnce(value)]))
