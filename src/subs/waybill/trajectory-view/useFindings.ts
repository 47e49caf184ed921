import { computed, ref, shallowReactive, type Ref } from 'vue'
import { latest } from '@/async/latest'
import type { TrackSource } from '@/features/tracks/window/policy'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import type { Finding, Subject } from './queries/finding'

export type Found = Required<Omit<Finding, 'notice'>> & Pick<Finding, 'notice'>

export const NOTHING_FOUND: Found = {
  points: [],
  checkIns: [],
  queryNo: '',
  isEarlier: false,
  hasFailed: false,
}

/** What has failed is told over the map, unless that has something to show. */
const saysWhyEmpty = ({ hasFailed, points }: Found) => hasFailed && !points.length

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
    ({ asked, ...finding }) => {
      // What was paid for stays until something newer has come.
      const before = source.value === 'vehicle' ? kept.get(asked) : undefined
      const found = { ...NOTHING_FOUND, ...before, hasFailed: false, notice: undefined, ...finding }
      kept.set(asked, found)
      if (found.notice && page.onTop && !saysWhyEmpty(found)) toast.show(found.notice)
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
