import type { AssistantCard } from '@/api/assistant/chat-types'
import { isRecord } from '@/utils/records'

/** Empty when the card has none. */
export const resultOf = <Result extends object = Record<string, unknown>>({ data }: AssistantCard) =>
  (isRecord(data?.result) ? data.result : {}) as Partial<Result>

/** What is no list is empty. */
export const recordsIn = <Row>(list: unknown) => (Array.isArray(list) ? (list.filter(isRecord) as Row[]) : [])
