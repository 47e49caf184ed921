import type { AssistantCard } from '@/api/assistant/chat-types'

/** A card that has nothing to show is left out of its message. */
export const isDrawable = (card: AssistantCard) => card.cardType !== 'data_chart' || Boolean(card.data)
