// A reply is written by a language model's tools: nothing in it is trusted to have its type.
import { parseRecord } from '@/utils/json'
import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'
import type { AssistantCard, CardAction, FollowUpBatch, SuggestedQuestion } from './chat-types'
import { makeClientId } from './gateway'

/**
 * An empty string is kept, so in a chain of `??` it ends the search.
 */
export const ifText = (value: unknown) => (typeof value === 'string' ? value : undefined)
const ifRecord = (value: unknown) => (isRecord(value) ? value : undefined)
/**
 * Undefined means that there was no array; an array without records gives an empty one. `Row` is a
 * cast: the fields inside the rows remain unchecked.
 */
const ifRecords = <Row>(value: unknown) =>
  Array.isArray(value) ? (value.filter(isRecord) as Row[]) : undefined

/** Parts come as records, or as their JSON text. */
const recordIn = (value: unknown) => ifRecord(typeof value === 'string' ? parseRecord(value) : value)

/**
 * Undefined when the value is no record, nor the JSON text of one. A card without an id gets a new
 * one at each parse, so parsing the same input twice gives two ids.
 */
export function parseAssistantCard(value: unknown): AssistantCard | undefined {
  const input = recordIn(value)
  if (!input) return undefined
  // The card may be wrapped in `card` or be the record itself. Id and type may also stand on the
  // wrapper; the other fields are read from the inner card alone.
  const source = ifRecord(input.card) ?? input
  return {
    cardId: asText(source.cardId || input.cardId) || makeClientId('card'),
    cardType: asText(source.cardType || input.cardType).toLowerCase() || 'text',
    status: ifText(source.status),
    editable: typeof source.editable === 'boolean' ? source.editable : undefined,
    title: asText(source.title) || undefined,
    content: ifText(ifRecord(source.ui)?.content) ?? ifText(source.content) ?? ifText(source.text),
    data: ifRecord(source.data),
    fields: ifRecords(source.fields),
    actions: ifRecords<CardAction>(source.actions),
  }
}

/** Without those that lack an id or a text. */
export const parseQuestions = (value: unknown): SuggestedQuestion[] =>
  (ifRecords<Record<string, unknown>>(value) ?? [])
    .map(({ questionId, text, category, tag, action }) => {
      // A question without a usable action still gets one, of type "SEND_CHAT_MESSAGE". The filter
      // below runs after the conversion to text, so a numeric id 7 is kept as "7".
      const { type, message, payload } = ifRecord(action) ?? {}
      return {
        questionId: asText(questionId),
        text: asText(text),
        category: ifText(category),
        tag: ifText(tag),
        action: {
          type: ifText(type) ?? 'SEND_CHAT_MESSAGE',
          message: ifText(message),
          payload: ifRecord(payload),
        },
      }
    })
    .filter(({ questionId, text }) => questionId && text)

/**
 * Undefined rather than an empty batch, so that a caller need only check whether there is one. An
 * unknown source counts as "FOLLOWUP".
 */
export function parseFollowUps(value: unknown): FollowUpBatch | undefined {
  const { impressionId, source, questions: given } = recordIn(value) ?? {}
  const questions = parseQuestions(given)
  if (!questions.length) return undefined
  return {
    impressionId: asText(impressionId),
    source: source === 'OPENING' || source === 'ATTACHMENT' ? source : 'FOLLOWUP',
    questions,
  }
}
