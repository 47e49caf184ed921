/*
 * Decides what a reply shows: its text, one summary line, and the drawable cards above and below
 * them. The text goes first, because whether the summary is needed depends on what is left of it.
 */
import type { AssistantCard } from '@/api/assistant/chat-types'
import { isRecord } from '@/utils/records'
import { asText } from '@/utils/text'
import { isDrawable } from '../cards/drawable'
import type { ChatMessage } from '../conversation/messages'

const isList = ({ cardType }: AssistantCard) =>
  ['goods_source_list', 'order_list', 'waybill_list'].includes(cardType)
const isRecognition = ({ cardType }: AssistantCard) => cardType === 'recognized_entity_confirmation'

/**
 * Only lists and query summaries have a summary; other cards give '', which the search for the
 * first label passes over.
 */
function summaryOf(card: AssistantCard) {
  const { cardType, title, content, data = {} } = card
  if (cardType !== 'query_summary') return isList(card) ? asText(title || content) : ''
  const inner = isRecord(data.querySummary) ? data.querySummary.summaryText : undefined
  return asText(data.summaryText || inner || content || title)
}

/** Whether the cards already say what the text says, which is then left out. */
const replaceText = (cards: AssistantCard[]) =>
  cards.some(({ cardType }) => cardType === 'invoice_waybill_draft') ||
  (cards.some(isList) && cards.every(card => isList(card) || card.cardType === 'action_hint'))

/** What a reply's bubble holds, from top to bottom. */
export function layOutReply({ text: given, cards }: Pick<ChatMessage, 'text' | 'cards'>) {
  // With the text left out, `label.includes('')` is true and the summary goes too. That is why
  // `isEmpty` needn't look at the summary. '查到了' beside '共 3 条' shows both, as neither contains
  // the other.
  const text = replaceText(cards) ? '' : given
  const label = cards.map(summaryOf).find(Boolean) ?? ''
  const isSaid = !label || text.includes(label) || label.includes(text.trim())
  const drawable = cards.filter(isDrawable)
  return {
    above: drawable.filter(isRecognition),
    text,
    summary: isSaid ? '' : label,
    below: drawable.filter(card => !isRecognition(card)),
    isEmpty: !text && !drawable.length,
  }
}
