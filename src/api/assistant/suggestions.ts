/*
 * Fetches the questions that the assistant offers at its opening or for attached files, and
 * reports what became of them. Answers pass through `parseQuestions` and get defaults, so callers
 * receive complete objects even when the gateway fails. An `impressionId` names the set that was
 * offered, and the reported events carry it back.
 */
import { aiClientType } from '@/configs/ai-gateway'
import { asText } from '@/utils/text'
import type { SuggestedQuestion, SuggestionSource } from './chat-types'
import { assistantGet, assistantPost } from './gateway'
import { parseQuestions } from './reply-parts'

export interface Introduction {
  text?: string
  segments?: { type?: string; text?: string; action?: { message?: string } }[]
}

export interface OpeningSuggestions {
  intro?: Introduction
  questions: SuggestedQuestion[]
  impressionId: string
  /** How many more sets the user may ask for. */
  refreshLeft: number
}

export interface AttachmentSuggestions {
  impressionId: string
  docType: string
  docLabel: string
  questions: SuggestedQuestion[]
}

export interface SuggestionEvent {
  eventId: string
  eventType: 'EXPOSE' | 'CLICK' | 'SKIP'
  source: SuggestionSource
  impressionId: string
  questionId: string
  position: number
  category?: string
  tag?: string
  text: string
  pageCode?: string
  clientType: string
  msgId?: string
}

const SUGGESTIONS = '/api/v1/suggestions'

/**
 * Their ids run from "fallback_shipper_1" to "fallback_shipper_3".
 */
const FALLBACK_QUESTIONS = [
  '从太原发100吨钢材到青岛，找司机',
  '发青岛的苹果到哪了？',
  '帮我查最近的货源',
].map((text, index): SuggestedQuestion => ({ questionId: `fallback_shipper_${index + 1}`, text }))

/** The assistant works without suggestions, so none of these rejects. */
export const suggestionApi = {
  async fetchGuess(
    pageCode?: string,
    { exclude = [] as string[], refreshNo = 0 } = {},
  ): Promise<OpeningSuggestions> {
    // Empty options are sent as undefined: no exclusions, or a `refreshNo` of 0 for the first set.
    const answer = await assistantGet<Partial<OpeningSuggestions>>(SUGGESTIONS, {
      clientType: aiClientType,
      pageCode,
      exclude: exclude.join(',') || undefined,
      refreshNo: refreshNo || undefined,
    }).catch(() => undefined)
    const { intro, impressionId, refreshLeft } = answer ?? {}
    const questions = parseQuestions(answer?.questions)
    // No usable question, whether the request failed or the list was empty. The gateway's
    // `impressionId` and `refreshLeft` are dropped even if given, because they don't belong to the
    // built-in questions; an introduction is kept.
    if (!questions.length)
      return {
        intro,
        questions: refreshNo || pageCode ? [] : FALLBACK_QUESTIONS,
        impressionId: '',
        refreshLeft: 0,
      }
    // The count may come as text or not at all: "3" gives 3, while -1 and "x" give 0.
    return {
      intro,
      questions,
      impressionId: asText(impressionId),
      refreshLeft: Math.max(0, Number(refreshLeft) || 0),
    }
  },

  async fetchAttachment(
    tenantId: string,
    fileIds: string[],
    pageCode?: string,
  ): Promise<AttachmentSuggestions> {
    const body = { tenantId, fileIds, pageCode, clientType: aiClientType }
    // Without files nothing is asked, and the result has the same empty form as after a failure.
    const answer = fileIds.length
      ? await assistantPost<Partial<AttachmentSuggestions>>(`${SUGGESTIONS}/attachment`, body).catch(
          () => undefined,
        )
      : undefined
    return {
      impressionId: asText(answer?.impressionId),
      docType: asText(answer?.docType) || 'OTHER',
      docLabel: asText(answer?.docLabel),
      questions: parseQuestions(answer?.questions),
    }
  },

  // Returns at once: the caller can't wait for the report and doesn't learn whether it arrived.
  reportEvents: (events: SuggestionEvent[]) =>
    void assistantPost(`${SUGGESTIONS}/events`, { events }).catch(() => {}),
}
