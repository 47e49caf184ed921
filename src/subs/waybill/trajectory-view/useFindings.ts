import { computed, ref, shallowReactive, type Ref } from 'vue'
import { latest } from '@/async/latest'
import type { TrackSource } from '@/features/tracks/window/policy'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import type { Finding, Subject } from './queries/finding'

export type Found = Required<Omit<Finding, 'notice'>>

export const NOTHING_FOUND: Found = {
  points: [],
  checkIns: [],
  queryNo: '',
  isEarlier: false,
  hasFailed: false,
}

/** What each source has found so far, and which of them shows. Only the newest query is heard. */
export function useFindings(subject: Readonly<Ref<Subject>>) {
  const page = usePage()
  const source = ref<TrackSource>('vehicle')
  const kept = shallowReactive(new Map<string, Found>())
  /** A track holds only for the status and the times that it was asked with. */
  const key = computed(
    () => source.value + (subject.value.isRealtime ? '' : JSON.stringify(subject.value.context)),
  )

  const newest = latest(
    async (find: (subject: Subject) => Promise<Finding>) => ({
      asked: key.value,
      ...(await find(subject.value)),
    }),
    ({ asked, notice, ...finding }) => {
      // What was paid for stays until something newer has come.
      const before = source.value === 'vehicle' ? kept.get(asked) : undefined
      kept.set(asked, { ...NOTHING_FOUND, ...before, hasFailed: false, ...finding })
      if (notice && page.onTop) toast.show(notice)
    },
  )

  function choose(next: TrackSource) {
    if (next !== source.value) newest.forget()
    source.value = next
  }

  return {
    source: computed(() => source.value),
    choose,
    ask: newest.run,
    isAsking: newest.isRunning,
    wasAsked: () => kept.has(key.value),
    found: computed(() => kept.get(key.value) ?? NOTHING_FOUND),
  }
}
