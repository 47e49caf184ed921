import type { AssistantCard } from '@/api/assistant/chat-types'
import { readDataChartCard } from './charts/model/payload'

/** A card that has nothing to show is left out of its message. */
export function isDrawable(card: AssistantCard) {
  if (card.cardType === 'data_chart') return Boolean(readDataChartCard(card))
  return card.cardType !== 'form' || Boolean(card.content || card.title || card.fields?.length)
}
