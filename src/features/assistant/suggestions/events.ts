/*
 * Collects what happens to suggested questions and reports it in batches. Exposures, clicks and
 * skips all enter one queue, which the whole module shares and which is sent when it holds ten
 * events or when the timer runs out. Questions must keep their order within an impression, since
 * an event's position is the index in the list.
 */
import type { SuggestedQuestion, SuggestionClickRef, SuggestionSource } from '@/api/assistant/chat-types'
import { suggestionApi, type SuggestionEvent } from '@/api/assistant/suggestions'
import { aiClientType } from '@/configs/ai-gateway'
import { cutText } from '@/utils/text'

export interface SuggestionContext {
  impressionId: string
  source: SuggestionSource
  pageCode?: string
  /** The reply that follow-up questions stand under. */
  msgId?: string
}

const BATCH_SIZE = 10
const LONGEST_WAIT = 3000

const queue: SuggestionEvent[] = []
const exposed = new Set<string>()
let timer: ReturnType<typeof setTimeout> | undefined
let counter = 0

function flushSuggestionEvents() {
  clearTimeout(timer)
  // Must be unset, as `??=` below starts a timer only where there is none.
  timer = undefined
  // `splice(0)` empties the queue as it hands the events over, so none is sent twice.
  suggestionApi.reportEvents(queue.splice(0))
}

function queueSuggestionEvent(
  eventType: SuggestionEvent['eventType'],
  context: SuggestionContext,
  { questionId, category, tag, text }: SuggestedQuestion,
  position: number,
) {
  // Without an impression there is nothing to attribute the event to, and it is dropped.
  if (!context.impressionId) return
  // Tells apart events of the same millisecond; it wraps to 0 after 999,999.
  counter = (counter + 1) % 1_000_000
  queue.push({
    eventId: `ev_${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}${counter.toString(36)}`,
    eventType,
    ...context,
    questionId,
    position,
    category,
    tag,
    text: cutText(text, 100),
    clientType: aiClientType,
  })
  // Later events don't restart the timer, so the wait counts from the first one queued. Of eleven
  // events, ten leave at once and the last starts a new wait.
  if (queue.length >= BATCH_SIZE) flushSuggestionEvents()
  else timer ??= setTimeout(flushSuggestionEvents, LONGEST_WAIT)
}

/** Each question of an impression counts once, however often it shows. */
export function reportSuggestionExposure(context: SuggestionContext, questions: SuggestedQuestion[]) {
  questions.forEach((question, position) => {
    const key = context.impressionId + question.questionId
    if (!exposed.has(key)) queueSuggestionEvent('EXPOSE', context, question, position)
    exposed.add(key)
  })
}

/** Gives what the question's message must carry. */
export function reportSuggestionClick(
  context: SuggestionContext,
  question: SuggestedQuestion,
  position: number,
): SuggestionClickRef | undefined {
  queueSuggestionEvent('CLICK', context, question, position)
  const { impressionId, source } = context
  return impressionId ? { impressionId, questionId: question.questionId, source, position } : undefined
}

export function reportSuggestionSkips(
  context: SuggestionContext,
  questions: SuggestedQuestion[],
  clicked: Set<string>,
) {
  questions.forEach((question, position) => {
    if (!clicked.has(question.questionId)) queueSuggestionEvent('SKIP', context, question, position)
  })
}

/** What is sent for a suggestion may be longer than what it shows. */
export const messageOf = ({ action, text }: SuggestedQuestion) => action?.message || text
