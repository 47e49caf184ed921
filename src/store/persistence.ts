import type { PiniaPlugin } from 'pinia'
import { createPersistedState } from 'pinia-plugin-persistedstate'
import { storage } from '@/kit/storage'

/** State that all browser tabs share: how this tab takes it over, and the text that it knows to be stored. */
const shared = new Map<string, { adopt: () => void; seen: string | undefined }>()
let isCatchingUp = false

const storedText = (key: string): string | undefined => JSON.stringify(storage.get(key))

/** `adopt` reads the key again when another tab has changed anything; who came first adopts first. */
export const share = (key: string, adopt: () => void) =>
  void shared.set(key, { adopt, seen: storedText(key) })

/** Takes over what other tabs have stored. True when this tab was behind. */
export function catchUp(): boolean {
  if ([...shared].every(([key, { seen }]) => seen === storedText(key))) return false
  isCatchingUp = true
  try {
    for (const [key, entry] of shared) entry.seen = storedText(key)
    // All of it: a change of account empties stores that the other tab may have filled again.
    for (const { adopt } of shared.values()) adopt()
  } finally {
    isCatchingUp = false
  }
  return true
}

/** Stores a value, unless this tab is behind: then it may be the last account's, and the tab catches up instead. */
export function keep(key: string, value: unknown) {
  if (isCatchingUp || catchUp() || JSON.stringify(value) === storedText(key)) return
  storage.set(key, value)
  const entry = shared.get(key)
  if (entry) entry.seen = storedText(key)
}

const persist = createPersistedState({
  storage: { getItem: key => storedText(key) ?? null, setItem: (key, text) => keep(key, JSON.parse(text)) },
})

/** A store with `persist` outlives restarts and is the same in every tab. */
export const persistence: PiniaPlugin = context => {
  const { store, options } = context
  // Field by field: a patch with an object would blend the old account's record with the new one's.
  const adopt = () => store.$patch(state => Object.assign(state, storage.get(store.$id)))
  if (options.persist) share(store.$id, adopt)
  persist(context)
}
