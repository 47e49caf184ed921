import { usePage } from '@/kit/pages'
import { decodeQuery } from '@/utils/routes/decode-query'

/** What the page was opened with, decoded once. */
export const usePageQuery = <Key extends string = string>() =>
  decodeQuery(usePage().query) as Partial<Record<Key, string>>
