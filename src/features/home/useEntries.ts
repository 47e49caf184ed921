import { keptImport } from '@/async/kept-import'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { whenIdle } from '@/kit/idle'
import { toast } from '@/kit/toast'

const loadEntries = keptImport(() => import('./entries'))
type Entries = Awaited<ReturnType<typeof loadEntries>>

/** Follows one of the home's entries at a time; their code comes in an idle moment, or with the first tap. */
export function useEntries() {
  whenIdle(() => loadEntries().catch(() => {}))

  const { run: enter, isRunning: isEntering } = useCommand({
    async run(step, follow: (entries: Entries, step: Step) => Promise<unknown>) {
      const entries = await step.wait(loadEntries().catch(() => toast.show('网络异常，请稍后再试')))
      if (entries) await follow(entries, step)
    },
  })
  return { enter, isEntering }
}
