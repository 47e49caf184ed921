import { inject, type InjectionKey } from 'vue'
import type { CardSubmission } from '@/api/assistant/chat-types'
import type { Conversation } from './useConversation'

/** What the page does for the cards in its thread. */
interface CardContext extends Pick<Conversation, 'runReply' | 'changeCard'> {
  submitCard: (submission: CardSubmission) => unknown
}

export const cardContextKey: InjectionKey<CardContext> = Symbol('card context')

export const useCardContext = () => inject(cardContextKey)!
