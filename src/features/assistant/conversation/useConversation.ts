/*
 * Holds the thread of one conversation and runs its turns, one at a time. `send`, `submitCard` and
 * `retry` all lead to `play`, which shows the question with an empty reply and lets `runReply`
 * stream into it. `writing` is the lock as well as the means to stop, and a failed turn is kept in
 * `failed` for `retry`. Two abort signals end things: one for the turn, and `life` for replies
 * that run outside a turn. `open` aborts both before it puts another thread in place.
 */
import { computed, onScopeDispose, ref, shallowReactive, shallowRef } from 'vue'
import { streamChat } from '@/api/assistant/chat'
import type {
  AssistantCard,
  CardSubmission,
  ChatPart,
  ReplyEvent,
  SuggestionClickRef,
} from '@/api/assistant/chat-types'
import { CHAT_FAILED } from '@/api/assistant/frames'
import { makeClientId } from '@/api/assistant/gateway'
import { toast } from '@/kit/toast'
import { reasonOf } from '@/utils/failure'
import { joined } from '@/utils/text'
import { chatIdentity } from '../identity'
import { hasContent, writeReply, type ChatMessage, type ParsedAttachment, type Question } from './messages'

/** One question with its reply. */
interface Turn {
  /**
   * What the user sees of the question. `parts` is what is sent, and the two can differ, as with a
   * card.
   */
  shown: Pick<ChatMessage, 'text' | 'media'>
  parts: ChatPart[]
  suggestion?: SuggestionClickRef
  /** The card that it submits. */
  cardId?: string
}

/**
 * Shallowly reactive, so a reply can grow by setting its fields while the thread's array stays the
 * same. `fields` comes last and overrides the defaults.
 */
const newMessage = (role: ChatMessage['role'], fields: Partial<ChatMessage>) =>
  shallowReactive<ChatMessage>({
    id: makeClientId(role),
    role,
    createdAt: Date.now(),
    text: '',
    cards: [],
    ...fields,
  })

/**
 * Gives a list, so that an empty text adds no part at all when it is spread.
 */
const textPart = (content: string): ChatPart[] => (content ? [{ type: 'text', content }] : [])

const filePart = ({ kind, file }: ParsedAttachment): ChatPart => ({
  type: kind,
  fileId: file.fileId,
  extractedText: file.extractedText.trim(),
})

const mediaOf = ({ kind, file: { previewUrl = '', fileId, name, mimeType, size } }: ParsedAttachment) => ({
  kind,
  url: previewUrl,
  fileId,
  name,
  mime: mimeType,
  size,
})

/** The conversation that shows. Once another has taken its place, nothing that was asked in it is heard any more. */
export function useConversation(pageCode: () => string | undefined) {
  // Only a new array is noticed, so messages are added and removed by replacing the list, never by
  // pushing.
  const thread = shallowRef<ChatMessage[]>([])
  const sessionId = ref('')
  /** Stops the reply that is being written. */
  const writing = shallowRef<AbortController>()
  /** The last turn, while it can be tried again. */
  const failed = shallowRef<{ turn: Turn; messages: ChatMessage[] }>()
  // Lasts as long as the conversation that shows, and is the default signal of `runReply`.
  let life = new AbortController()

  /** Runs a reply of any kind, and tells the user of its errors. False when it has failed, or was stopped. */
  async function runReply(
    parts: ChatPart[],
    hear: (event: ReplyEvent) => void,
    { suggestion, signal = life.signal }: { suggestion?: SuggestionClickRef; signal?: AbortSignal } = {},
  ) {
    let hasFailed = false
    function take(event: ReplyEvent) {
      // Session and error events are dealt with here, so `hear` gets neither.
      if (event.type === 'session') sessionId.value = event.id
      else if (event.type !== 'error') hear(event)
      else {
        hasFailed = true
        toast.show(event.message)
      }
    }
    try {
      const identity = await chatIdentity()
      await streamChat(
        parts,
        { identity, sessionId: sessionId.value, pageCode: pageCode(), suggestion },
        take,
        signal,
      )
    } catch (failure) {
      // A thrown failure takes the same way as an error event from the server. After an abort it
      // is expected, and the user isn't told.
      if (!signal.aborted) take({ type: 'error', message: reasonOf(failure, CHAT_FAILED) })
    }
    return !hasFailed && !signal.aborted
  }

  async function play(turn: Turn) {
    const question = newMessage('user', turn.shown)
    const reply = newMessage('assistant', { streaming: true })
    // A card submitted without any text has no question to show. The reply is kept though it is
    // still empty, because the stream writes into it.
    const messages = [question, reply].filter(message => message === reply || hasContent(message))
    const markCard = (status: string) => turn.cardId && changeCard(turn.cardId, card => ({ ...card, status }))
    // Set before the first await, so a second call in the same moment already finds the
    // conversation locked.
    const { signal } = (writing.value = new AbortController())
    failed.value = undefined
    markCard('submitted')
    thread.value = [...thread.value, ...messages]

    const isWhole = await runReply(turn.parts, event => writeReply(reply, event), { ...turn, signal })
    // Done for a stopped reply too, which would otherwise look unfinished for good.
    reply.streaming = false
    if (!hasContent(reply)) remove([reply])
    // After a stop, `writing` may already belong to the next turn, so this one must not clear it.
    // Its card stays submitted, and it can't be retried.
    if (signal.aborted) return
    writing.value = undefined
    if (isWhole) return
    // Makes the refused card usable again.
    markCard('pending')
    const last = hasContent(reply) ? reply : question
    last.hasFailed = true
    failed.value = { turn, messages }
  }

  // Compares by identity, which works because the thread holds the same reactive objects that
  // `play` made.
  const remove = (messages: ChatMessage[]) =>
    (thread.value = thread.value.filter(kept => !messages.includes(kept)))

  async function send({ text: given, attachments = [], suggestion }: Question) {
    const text = given.trim()
    if (writing.value || (!text && !attachments.length)) return
    // One attachment without recognised text holds back the whole message, before anything is
    // shown or sent.
    if (attachments.some(({ file }) => !file.extractedText.trim()))
      return toast.show('附件未识别到文字，请重试')
    const parts = [...textPart(text), ...attachments.map(filePart)]
    await play({ shown: { text, media: attachments.map(mediaOf) }, parts, suggestion })
  }

  /** What the user has typed meanwhile goes along. */
  async function submitCard(card: CardSubmission, takeDraftText: () => string) {
    if (writing.value) return toast.show('回复生成中，请稍候')
    // Asked for only after the check above, so a refused submission doesn't touch the draft.
    const content = takeDraftText()
    const isRecognized = card.cardType.toUpperCase() === 'RECOGNIZED_ENTITY_CONFIRMATION'
    // With the display text "苏B12345" and the draft "到哪了" this gives "苏B12345\n到哪了". Other card
    // types show the draft alone.
    const text = joined('\n', isRecognized && card.data.displayText, content)
    await play({
      shown: { text },
      parts: [...textPart(text), { type: 'card', content, card }],
      cardId: card.cardId,
    })
  }

  // Needs no check of `writing`: `play` clears `failed` when it locks, and sets it only after
  // unlocking. The old messages go first, because `play` makes new ones.
  async function retry() {
    if (!failed.value) return
    remove(failed.value.messages)
    await play(failed.value.turn)
  }

  // Copies the cards only in messages that hold this one. The list is replaced, since a change
  // inside it wouldn't be noticed.
  function changeCard(cardId: string, change: (card: AssistantCard) => AssistantCard) {
    for (const message of thread.value) {
      if (message.cards.some(card => card.cardId === cardId))
        message.cards = message.cards.map(card => (card.cardId === cardId ? change(card) : card))
    }
  }

  /** What has come of the reply stays. */
  function stop() {
    // Unlocks at once, without waiting for the stream to finish.
    writing.value?.abort()
    writing.value = undefined
  }

  /** Shows a stored conversation, or else a new one. */
  function open(id = '', messages: ChatMessage[] = []) {
    // The old signals are aborted before the new state is set, so what still runs counts as
    // stopped and not as failed.
    stop()
    life.abort()
    life = new AbortController()
    failed.value = undefined
    sessionId.value = id
    thread.value = messages.map(message => shallowReactive(message))
  }
  // Called without arguments, it aborts what runs and leaves an empty conversation.
  onScopeDispose(open)

  return {
    thread,
    sessionId,
    isSending: computed(() => Boolean(writing.value)),
    canRetry: computed(() => Boolean(failed.value)),
    send,
    submitCard,
    retry,
    stop,
    open,
    runReply,
    changeCard,
  }
}

export type Conversation = ReturnType<typeof useConversation>
