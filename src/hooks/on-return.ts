import { onShow } from '@/kit/pages'
import { onLateChange } from './late-change'

/** At each show of the page but the first, for what has been loaded at once; again when a save ends after it. */
export function onReturn(listener: () => unknown) {
  let shows = 0
  onShow(() => shows++ && listener())
  onLateChange(listener)
}
