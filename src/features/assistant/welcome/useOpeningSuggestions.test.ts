/*
 * Follows the opening questions through loading, choosing and refreshing, and checks the events
 * that reach the mocked gateway. The real event queue runs in between, on faked timers, so its
 * batches leave when a test moves the clock.
 */
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { suggestionApi } from '@/api/assistant/suggestions'
import { reportSuggestionExposure } from '../suggestions/events'
import { useOpeningSuggestions } from './useOpeningSuggestions'

vi.mock('@/api/assistant/suggestions')
vi.useFakeTimers()

const questionsOf = (ids: string) => [...ids].map(questionId => ({ questionId, text: `问${questionId}` }))
const offer = (impressionId: string, ids: string) => ({
  impressionId,
  questions: questionsOf(ids),
  refreshLeft: 2,
})
/**
 * Takes the recorded calls out, so each check sees only the batches since the one before.
 */
const batches = () =>
  vi
    .mocked(suggestionApi.reportEvents)
    .mock.calls.splice(0)
    .map(([events]) => events.map(event => `${event.eventType} ${event.questionId}`))

test('another set leaves out what was seen, and the gateway learns what was shown, chosen and passed over', async () => {
  const fetchGuess = vi.mocked(suggestionApi.fetchGuess)
  // The third answer is empty, which is how the gateway runs out of questions here.
  for (const answer of [offer('i1', 'ab'), offer('i2', 'c'), offer('', '')])
    fetchGuess.mockResolvedValueOnce(answer)
  const isShown = ref(true)
  const suggestions = useOpeningSuggestions(
    () => 'HOME',
    () => isShown.value,
  )
  await suggestions.startOver()
  // Hiding and showing the questions again must not add a second exposure.
  for (const shows of [false, true]) await nextTick(() => (isShown.value = shows))
  expect(suggestions.choose(1).suggestion).toEqual({
    impressionId: 'i1',
    questionId: 'b',
    source: 'OPENING',
    position: 1,
  })
  await suggestions.refresh()
  await vi.advanceTimersByTimeAsync(3000)
  expect(batches()).toEqual([['EXPOSE a', 'EXPOSE b', 'CLICK b', 'SKIP a', 'EXPOSE c']])

  await suggestions.refresh()
  expect(fetchGuess).toHaveBeenLastCalledWith('HOME', { exclude: ['a', 'b', 'c'], refreshNo: 2 })
  // The empty answer leaves 'c' standing but ends refreshing, although that set came with two
  // refreshes left.
  expect([suggestions.offer.value?.questions, suggestions.canRefresh.value]).toEqual([
    questionsOf('c'),
    false,
  ])
  await vi.advanceTimersByTimeAsync(3000)
  expect(batches()).toEqual([['SKIP c']])
})

// The eleventh event stays in the module's queue, so a test added after this one would find it
// there.
test('the tenth event waits for no timer', () => {
  reportSuggestionExposure({ impressionId: 'i3', source: 'FOLLOWUP' }, questionsOf('abcdefghijk'))
  expect(batches().map(batch => batch.length)).toEqual([10])
})
