import { ref } from 'vue'
import { once } from '@/async/once'
import { useLeave } from '@/hooks/useLeave'
import { usePage } from '@/kit/pages'
import { reasonOf } from '@/utils/failure'

/** Saves once and goes back, or keeps why it failed. A user who has left meanwhile is told nothing. */
export function useLineSave(
  store: () => Promise<void>,
  { success, failed }: { success: string; failed: string },
) {
  const page = usePage()
  const leave = useLeave()
  const refusal = ref('')

  const { run, isRunning } = once(async () => {
    refusal.value = ''
    try {
      await store()
    } catch (failure) {
      refusal.value = reasonOf(failure, failed)
      return
    }
    if (page.stage !== 'closed') await leave(success)
  })

  return { save: run, isSaving: isRunning, refusal }
}
