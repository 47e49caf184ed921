/*
 * Fetches suggested questions as soon as all photos are stored, and sends a tapped one when all of
 * them are read. Two watchers do the work: one on the key, which changes with the set of photos,
 * and one that settles the pending question. Any change of the set makes the old questions and a
 * waiting tap void.
 */
import { computed, shallowRef, watch } from 'vue'
import type { SuggestedQuestion } from '@/api/assistant/chat-types'
import { suggestionApi } from '@/api/assistant/suggestions'
import { latest } from '@/async/latest'
import { toast } from '@/kit/toast'
import type { Question } from '../conversation/messages'
import { chatIdentity } from '../identity'
import {
  messageOf,
  reportSuggestionClick,
  reportSuggestionExposure,
  type SuggestionContext,
} from '../suggestions/events'
import type { Attachments } from './useAttachments'

/** What the gateway suggests asking about the attached photos. It can tell before it has read them. */
export function usePhotoQuestions(
  { list, failed }: Pick<Attachments, 'list' | 'failed'>,
  pageCode: () => string | undefined,
  send: (question: Question) => void,
) {
  // Keeps the context beside its questions, so that a click is reported with the impression it
  // belongs to.
  const batch = shallowRef<{ context: SuggestionContext; questions: SuggestedQuestion[] }>()
  /** A question that was tapped waits for the photos' texts. */
  const pending = shallowRef<Question & { questionId: string; key: string }>()

  /** Names the photos, once all of them are stored and none has failed. */
  const key = computed(() =>
    !failed.value && list.value.every(({ fileId }) => fileId)
      ? list.value.map(({ fileId }) => fileId).join(',')
      : '',
  )
  const areAllReady = computed(() => list.value.every(({ status }) => status === 'ready'))

  const suggestions = latest(
    async (fileIds: string[]) =>
      suggestionApi.fetchAttachment((await chatIdentity()).tenantId, fileIds, pageCode()),
    ({ impressionId, questions }) => {
      batch.value = { context: { impressionId, source: 'ATTACHMENT', pageCode: pageCode() }, questions }
      reportSuggestionExposure(batch.value.context, questions)
    },
  )
  watch(key, () => {
    // Cleared before the new request, so questions about the earlier photos can't be tapped
    // meanwhile.
    batch.value = undefined
    if (key.value) suggestions.run(key.value.split(',')).catch(() => {})
    else suggestions.forget()
  })

  function pick(question: SuggestedQuestion, index: number) {
    // One question waits at a time; further taps are ignored until it is sent or dropped.
    if (pending.value || !batch.value) return
    const suggestion = reportSuggestionClick(batch.value.context, question, index)
    pending.value = { text: messageOf(question), suggestion, questionId: question.questionId, key: key.value }
  }

  watch([pending, key, areAllReady], ([waiting]) => {
    // Waits only while the photos are the same and some are unread. A failed photo empties the
    // key, which ends the wait with the toast; a photo added or removed drops the question
    // silently.
    if (!waiting || (waiting.key === key.value && !areAllReady.value)) return
    // Cleared before sending, so that the watcher's next run finds nothing and the question goes
    // out once.
    pending.value = undefined
    if (failed.value) toast.show('有附件识别失败，请重试或移除')
    else if (waiting.key === key.value) send(waiting)
  })

  return {
    questions: computed(() => batch.value?.questions ?? []),
    pendingId: computed(() => pending.value?.questionId),
    pick,
  }
}
