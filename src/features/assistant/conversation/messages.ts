import type { AssistantCard, FollowUpBatch, ReplyEvent, SuggestionClickRef } from '@/api/assistant/chat-types'

export interface MediaAttachment {
  kind: 'image' | 'audio' | 'file'
  url: string
  fileId?: string
  name?: string
  mime?: string
  /** In seconds. */
  duration?: number
  /** In bytes. */
  size?: number
}

export interface ChatMessage {
  id: string
  role: 'user' | 'assistant'
  /** In ms; NaN where the gateway's time can't be read. */
  createdAt: number
  /** The assistant writes markdown. */
  text: string
  cards: AssistantCard[]
  media?: MediaAttachment[]
  followUps?: FollowUpBatch
  streaming?: boolean
  /** A question that got no reply, or a reply that broke off. */
  hasFailed?: boolean
}

/** An uploaded file whose text the gateway has read. */
export interface ParsedAttachment {
  kind: 'image' | 'file'
  file: {
    fileId: string
    extractedText: string
    previewUrl?: string
    name?: string
    mimeType?: string
    size?: number
  }
}

/** What the user asks. */
export interface Question {
  text: string
  attachments?: ParsedAttachment[]
  suggestion?: SuggestionClickRef
}

const DIVIDER_AFTER = 5 * 60_000

export const hasContent = ({ text, cards, media, followUps }: ChatMessage) =>
  Boolean(text || cards.length || media?.length || followUps)

export const needsDivider = (message: ChatMessage, before?: ChatMessage) =>
  !before || message.createdAt - before.createdAt >= DIVIDER_AFTER

/** Only the newest message's follow-ups and confirmations can be used. Failed questions don't count. */
export const interactiveMessage = (thread: ChatMessage[]) =>
  [...thread].reverse().find(message => message.streaming || (hasContent(message) && !message.hasFailed))

/** A card that comes again takes its own place. */
export const withCard = (cards: AssistantCard[], card: AssistantCard) =>
  cards.some(({ cardId }) => cardId === card.cardId)
    ? cards.map(old => (old.cardId === card.cardId ? card : old))
    : [...cards, card]

export function writeReply(reply: ChatMessage, event: ReplyEvent) {
  if (event.type === 'text') reply.text = event.mode === 'append' ? reply.text + event.text : event.text
  if (event.type === 'card') reply.cards = withCard(reply.cards, event.card)
  if (event.type === 'done') {
    reply.text ||= event.finalText ?? ''
    reply.followUps = event.followUps ?? reply.followUps
    reply.streaming = false
  }
}
