import { ref } from 'vue'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { isUnanswered } from '@/service'
import { reasonOf } from '@/utils/failure'

/** The command of a line's form. Why it was refused also stays, for the form's error line, until the next try. */
export function useLineSaving(save: () => Promise<unknown>, texts: { success: string; failure: string }) {
  const refusal = ref('')
  const leave = useLeave()

  const { run, isRunning } = useCommand({
    failureText: texts.failure,
    async run(step) {
      refusal.value = ''
      const request = () =>
        save().catch((failure: unknown) => {
          if (!isUnanswered(failure)) refusal.value = reasonOf(failure, texts.failure)
          throw failure
        })
      await step.send(request)
      await leave(texts.success)
    },
  })
  return { save: run, isSaving: isRunning, refusal }
}
