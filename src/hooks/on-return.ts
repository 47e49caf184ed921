import { onShow } from '@/kit/pages'

/** At each show of the page but the first, for what has been loaded at once. */
export function onReturn(listener: () => unknown) {
  let shows = 0
  onShow(() => shows++ && listener())
}
