/** What a full or blocked storage didn't take. It serves until the app closes or another tab writes the key. */
const unsaved = new Map<string, string>()

/** Where the browser blocks the storage, even naming it throws. */
function attempt<T>(use: (phone: Storage) => T): T | undefined {
  try {
    return use(localStorage)
  } catch {
    return undefined
  }
}

const textOf = (key: string) => unsaved.get(key) ?? attempt(phone => phone.getItem(key)) ?? undefined

function remove(key: string) {
  unsaved.delete(key)
  attempt(phone => phone.removeItem(key))
}

function write(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
    unsaved.delete(key)
    return true
  } catch {
    // The next start must not find the value that this one replaces: it may be somebody else's login.
    remove(key)
    unsaved.set(key, text)
    return false
  }
}

/** What stays on the phone: any JSON value under a key. Every read hands out a copy, and nothing throws. */
export const storage = {
  /** undefined when the key is missing or unreadable. */
  get<T = unknown>(key: string): T | undefined {
    const text = textOf(key)
    if (text === undefined) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },
  /** False when the phone is full or blocks it: the value can be read, but won't outlive the app. */
  set(key: string, value: unknown): boolean {
    if (value !== undefined) return write(key, JSON.stringify(value))
    remove(key)
    return true
  },
  remove,
  has: (key: string) => textOf(key) !== undefined,
  keys: () => [...new Set([...(attempt(Object.keys) ?? []), ...unsaved.keys()])],
}

/** Another tab may have changed the storage. */
export function onStorageChange(listener: () => unknown) {
  window.addEventListener('storage', ({ key, newValue }) => {
    if (key !== null && newValue !== null) unsaved.delete(key)
    listener()
  })
  // A page that the browser had put aside has heard nothing meanwhile.
  window.addEventListener('pageshow', listener)
}

/** Older entries hold a record as its JSON text; both forms read as the record. */
export function readRecord<T extends object>(key: string): Partial<T> | undefined {
  const value = storage.get(key)
  if (typeof value !== 'string') return value && typeof value === 'object' ? (value as Partial<T>) : undefined
  try {
    const parsed: unknown = JSON.parse(value)
    return parsed && typeof parsed === 'object' ? (parsed as Partial<T>) : undefined
  } catch {
    return undefined
  }
}
