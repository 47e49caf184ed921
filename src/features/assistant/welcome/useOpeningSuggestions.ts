/*
 * Loads sets of opening questions, keeps the current one in `offer`, and reports what is shown,
 * chosen and passed over. `startOver` must run first: `refresh` does nothing without an offer, and
 * `choose` needs one to index into.
 */
import { computed, shallowRef, watchEffect } from 'vue'
import { suggestionApi, type OpeningSuggestions } from '@/api/assistant/suggestions'
import { latest } from '@/async/latest'
import type { Question } from '../conversation/messages'
import {
  messageOf,
  reportSuggestionClick,
  reportSuggestionExposure,
  reportSuggestionSkips,
} from '../suggestions/events'

/** What the welcome offers to ask. No question comes twice until it starts over. */
export function useOpeningSuggestions(pageCode: () => string | undefined, isShown: () => boolean) {
  /** Missing while the first set loads. */
  const offer = shallowRef<OpeningSuggestions>()
  // Grows with each set and goes along as `exclude`; `clicked` covers the current set only.
  const seen = new Set<string>()
  const clicked = new Set<string>()
  let refreshes = 0

  const context = computed(() => ({
    impressionId: offer.value?.impressionId ?? '',
    source: 'OPENING' as const,
    pageCode: pageCode(),
  }))
  // Runs again whenever visibility, the offer or the page code changes. Repeats are harmless, as
  // an exposure is counted once per impression and question.
  watchEffect(
    () => isShown() && offer.value && reportSuggestionExposure(context.value, offer.value.questions),
  )

  const loading = latest(
    (refreshNo: number) => suggestionApi.fetchGuess(pageCode(), { exclude: [...seen], refreshNo }),
    answer => {
      // An empty refresh keeps the old questions and sets `refreshLeft` to 0. An empty first set
      // is taken as it is. Later sets keep the first one's intro.
      const before = offer.value
      if (before && !answer.questions.length) return void (offer.value = { ...before, refreshLeft: 0 })
      offer.value = before ? { ...answer, intro: before.intro } : answer
      clicked.clear()
      for (const { questionId } of answer.questions) seen.add(questionId)
    },
  )

  function startOver() {
    // Unset before loading, so that the answer counts as a first set and brings its own intro.
    offer.value = undefined
    seen.clear()
    refreshes = 0
    return loading.run(0)
  }

  const canRefresh = computed(() => !loading.isRunning.value && Boolean(offer.value?.refreshLeft))

  async function refresh() {
    if (!offer.value || !canRefresh.value) return
    // Must come before the load, whose answer replaces the offer and clears `clicked`.
    reportSuggestionSkips(context.value, offer.value.questions, clicked)
    await loading.run(++refreshes)
  }

  function choose(index: number): Question {
    const question = offer.value!.questions[index]
    clicked.add(question.questionId)
    return { text: messageOf(question), suggestion: reportSuggestionClick(context.value, question, index) }
  }

  return { offer, canRefresh, startOver, refresh, choose }
}
