import { askUntil } from '@/async/ask-until'

/** What the phone tells late, or whatever there is when the time is up. */
export const waitFor = <Value>(read: () => Value, patience: number) =>
  askUntil(read, { every: 300, patience })
