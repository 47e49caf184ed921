export interface CardAction {
  actionId: string
  label?: string
  style?: string
  disabled?: boolean
}

/** The envelope of every card. What `data` holds is known to the card of that type. */
export interface AssistantCard<Data = Record<string, unknown>> {
  cardId: string
  /** In lower case. */
  cardType: string
  status?: string
  editable?: boolean
  title?: string
  content?: string
  data?: Data
  fields?: { label?: string }[]
  actions?: CardAction[]
}

/** What a card sends back: its confirmation, or its wish for another page. */
export interface CardSubmission {
  cardId: string
  cardType: string
  actionId: string
  data: Record<string, unknown>
}

/** A piece of what the user says. */
export type ChatPart =
  | { type: 'text'; content: string }
  | { type: 'image' | 'file'; fileId: string; extractedText: string }
  | { type: 'card'; content?: string; card: CardSubmission }

export interface SuggestedQuestion {
  questionId: string
  text: string
  category?: string
  tag?: string
  action?: { type?: string; message?: string; payload?: Record<string, unknown> }
}

export type SuggestionSource = 'OPENING' | 'ATTACHMENT' | 'FOLLOWUP'

export interface FollowUpBatch {
  impressionId: string
  source: SuggestionSource
  questions: SuggestedQuestion[]
}

/** Tells the gateway which of its suggestions a question was. */
export interface SuggestionClickRef {
  impressionId: string
  questionId: string
  source: SuggestionSource
  position: number
}

export interface ChatIdentity {
  userId: string
  tenantId: string
  companyId: string
}

export interface ChatRequest extends ChatIdentity {
  sessId?: string
  pageCode?: string
  clientMsgId: string
  agentClusterTypeName: string
  messages: ChatPart[]
  extInfo: {
    channel: string
    client: string
    clientType: string
    freshSession: boolean
    suggestion?: SuggestionClickRef
  }
}

/** What the frames of a reply say. */
export type ReplyEvent =
  | { type: 'session'; id: string }
  | { type: 'text'; text: string; mode: 'append' | 'replace' }
  | { type: 'card'; card: AssistantCard }
  | { type: 'done'; finalText?: string; followUps?: FollowUpBatch }
  | { type: 'error'; message: string }
