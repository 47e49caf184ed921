import { ref } from 'vue'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { usePage } from '@/kit/pages'
import { reasonOf } from '@/utils/failure'
import { Stopped } from '@/utils/stopped'

/** Saves once and goes back, or keeps why it failed. A user who has left meanwhile is told nothing. */
export function useLineSave(
  store: (step: Step) => Promise<unknown>,
  { success, failed }: { success: string; failed: string },
) {
  const page = usePage()
  const leave = useLeave()
  const refusal = ref('')

  const { run, isRunning } = useCommand({
    async run(step) {
      refusal.value = ''
      try {
        await store(step)
      } catch (failure) {
        if (!(failure instanceof Stopped)) refusal.value = reasonOf(failure, failed)
        return
      }
      if (page.stage !== 'closed') await leave(success)
    },
  })

  return { save: run, isSaving: isRunning, refusal }
}
