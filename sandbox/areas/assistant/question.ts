import type { AssistantCard, CardSubmission, ChatPart } from '../../../src/api/assistant/chat-types'
import type { Account } from '../../people/people'
import type { World } from '../../server/world'

/** What an answer knows of who asks what. */
export interface Asking extends Pick<World, 'of' | 'outsideUrl' | 'people' | 'platform'> {
  user: Account
  /** The text parts of the message. */
  text: string
  parts: ChatPart[]
}

/** The text is streamed, then come the cards. */
export interface Reply {
  /** Markdown. */
  text?: string
  /** Each gets a new id, unless it names its own. */
  cards?: (Omit<AssistantCard<object>, 'cardId'> & { cardId?: string })[]
  /** Else some other questions of the table. */
  followUps?: string[]
}

/** A row of the table that stands in for a language model. */
export interface KnownQuestion {
  /** How to ask it: the gateway suggests this. It must fit no earlier row. */
  example?: string
  /** Its key words, or a look at the whole message. */
  fits: RegExp | ((asking: Asking) => boolean)
  tag?: 'PERSONAL' | 'EXPLORE'
  answer: (asking: Asking) => Reply
}

/** Answers a message in which a card comes back. */
export type CardAnswer = (asking: Asking, card: CardSubmission) => Reply
