import { watch } from 'vue'
import { debounced } from '@/async/debounced'
import { latest } from '@/async/latest'
import { tellFailure } from '@/service'

const TYPING_PAUSE = 600

/**
 * Asks the platform about a field once the typing has paused; `ask` gives false for what needs no check. An answer
 * about what is no longer in the field is dropped. Gives the means to check at once.
 */
export function useFieldCheck<Answer>(
  field: () => string,
  ask: (value: string) => Promise<Answer> | false,
  accept: (answer: Answer, value: string) => unknown,
) {
  const newest = latest(
    async () => (field() && ask(field())) || undefined,
    answer => answer && accept(answer, field()),
  )
  const check = () => newest.run().catch(tellFailure)
  const checkSoon = debounced(check, TYPING_PAUSE)
  watch(field, () => {
    newest.forget()
    checkSoon()
  })
  return check
}
