import { keptImport } from '@/async/kept-import'
import { once } from '@/async/once'
import { whenIdle } from '@/kit/idle'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'

const loadEntries = keptImport(() => import('./entries'))
type Entries = Awaited<ReturnType<typeof loadEntries>>

/** Follows one of the home's entries at a time; their code comes in an idle moment, or with the first tap. */
export function useEntries() {
  const page = usePage()
  whenIdle(() => loadEntries().catch(() => {}))

  const { run: enter, isRunning: isEntering } = once(
    async (follow: (entries: Entries) => Promise<unknown>) => {
      const entries = await loadEntries().catch(() => toast.show('网络异常，请稍后再试'))
      if (entries && page.onTop) await follow(entries)
    },
  )
  return { enter, isEntering }
}
