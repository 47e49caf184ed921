import type { AssistantCard } from '@/api/assistant/chat-types'
import { isRecord, withoutNulls } from '@/utils/records'

/** Empty when the card has none. */
export const resultOf = <Result extends object = Record<string, unknown>>({ data }: AssistantCard) =>
  (isRecord(data?.result) ? data.result : {}) as Partial<Result>

/** What is no list is empty. A field that comes as null is missing, as in any other answer. */
export const recordsIn = <Row>(list: unknown) =>
  Array.isArray(list) ? (withoutNulls(list.filter(isRecord)) as Row[]) : []
