import { throttled } from '@/async/throttled'
import { onShow } from '@/kit/pages'

/** Ignores further taps while a page is being opened. When the user comes back, taps count again at once. */
export function useEntryTap<Args extends unknown[]>(open: (...args: Args) => unknown) {
  let tap = throttled(open)
  onShow(() => (tap = throttled(open)))
  return (...args: Args) => tap(...args)
}
