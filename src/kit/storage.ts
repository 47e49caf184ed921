/** What stays on the phone: any JSON value under a key. Every read hands out a copy. */
export const storage = {
  /** undefined when the key is missing or unreadable. */
  get<T = unknown>(key: string): T | undefined {
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },
  /** Throws when the phone has no room left. */
  set(key: string, value: unknown) {
    if (value === undefined) localStorage.removeItem(key)
    else localStorage.setItem(key, JSON.stringify(value))
  },
  remove: (key: string) => localStorage.removeItem(key),
  has: (key: string) => localStorage.getItem(key) !== null,
  keys: () => Object.keys(localStorage),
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
