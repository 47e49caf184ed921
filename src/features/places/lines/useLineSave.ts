/*
 * Runs a store call as a command and leaves the page once it succeeds, while a refusal's message
 * is kept in `refusal` and the page stays open.
 */
import { ref } from 'vue'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { isRefusal } from '@/service'
import { Stopped } from '@/utils/stopped'

/** Saves and goes back. Why the platform refuses stands on the page. */
export function useLineSave(
  store: () => Promise<unknown>,
  { success, failed }: { success: string; failed: string },
) {
  const leave = useLeave()
  const refusal = ref('')

  const { run, isRunning } = useCommand({
    failureText: failed,
    async run(step) {
      refusal.value = ''
      await step.send(store).catch((failure: unknown) => {
        // Other failures, and a refusal that comes after the page was left, go on to the command
        // as they are.
        if (!isRefusal(failure) || !step.isOnPage()) throw failure
        refusal.value = failure.message || failed
        throw new Stopped()
      })
      await leave(success)
    },
  })

  return { save: run, isSaving: isRunning, refusal }
}
