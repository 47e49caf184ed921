/*
 * Gathers a question from typed text, speech and photos and hands it to submit. Typed text and
 * photo questions go through send, which checks, empties the composer and then submits; spoken
 * words go out directly. While the composer is disabled nothing is submitted.
 */
import { ref } from 'vue'
import { joined } from '@/utils/text'
import { useAttachments, type PhotoSource } from '../attachments/useAttachments'
import { usePhotoQuestions } from '../attachments/usePhotoQuestions'
import type { Question } from '../conversation/messages'
import { useHoldToTalk } from '../speech/useHoldToTalk'

/** A question while it is put together: typed, spoken, or asked about photos. */
export function useComposer(
  props: { disabled: boolean; pageCode?: string },
  submit: (question: Question) => void,
) {
  const text = ref('')
  const isVoiceMode = ref(false)
  const isSheetOpen = ref(false)
  const attachments = useAttachments()

  const photoQuestions = usePhotoQuestions(
    attachments,
    () => props.pageCode,
    question => {
      // The photo question goes above the typed draft, and send then takes both as one text.
      text.value = joined('\n', question.text, text.value)
      send(question.suggestion)
    },
  )

  const talk = useHoldToTalk(words => {
    isSheetOpen.value = false
    // Spoken words are submitted alone; a typed draft and the photos stay where they are.
    if (!props.disabled) return submit({ text: words })
    // Another reply is being written meanwhile: the words go into the field.
    text.value = joined('\n', text.value, words)
    isVoiceMode.value = false
  })

  function takeDraftText() {
    const draft = text.value.trim()
    if (draft) text.value = ''
    return draft
  }

  function send(suggestion?: Question['suggestion']) {
    if (props.disabled || !attachments.confirmReady()) return
    // Taken only after the checks, so a refused send keeps the draft. The attachments must be read
    // before clear empties them.
    const question = { text: takeDraftText(), attachments: attachments.parsed.value, suggestion }
    // A suggestion alone isn't a question: it needs text or an attachment.
    if (!question.text && !question.attachments.length) return
    isSheetOpen.value = false
    attachments.clear()
    submit(question)
  }

  function choosePhotos(source: PhotoSource) {
    isSheetOpen.value = false
    if (!props.disabled) void attachments.choose(source)
  }

  function reset() {
    talk.cancel()
    attachments.clear()
    text.value = ''
    isSheetOpen.value = false
  }

  return {
    text,
    isVoiceMode,
    isSheetOpen,
    attachments,
    photoQuestions,
    talk,
    takeDraftText,
    send,
    choosePhotos,
    reset,
  }
}
