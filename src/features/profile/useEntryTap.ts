import { throttled } from '@/async/throttled'
import { onShow } from '@/kit/pages'

/** Drops the taps that follow while a page is being opened. Who has come back needn't wait out the rest. */
export function useEntryTap<Args extends unknown[]>(open: (...args: Args) => unknown) {
  let tap = throttled(open)
  onShow(() => (tap = throttled(open)))
  return (...args: Args) => tap(...args)
}
