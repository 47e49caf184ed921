import { post } from '@/service'

/** The words in a text that the platform forbids, in the first row. */
export const sensitiveWordMatch = post<
  { originStrList: [string]; safeWordsCheckFlag: 100 },
  { sensitiveWordsRes?: string }[]
>('shipper', '/sensitive-word/match')
