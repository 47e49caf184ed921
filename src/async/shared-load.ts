interface Entry {
  answer?: { data: unknown; at: number }
  running?: Promise<unknown>
}

/** What the app has loaded or is loading, by name and owner. */
const loads = new Map<string, Map<string, Entry>>()

/** For a logout: whoever comes next, be it the same user, gets nothing that was asked for before. */
export const forgetLoads = () => loads.clear()

interface SharedLoadOptions {
  /** Whose data it is: the answer serves nobody else. '' when nobody is logged in. */
  owner: () => string
  /** How long an answer is good, in ms. */
  freshFor?: number
}

/**
 * Loads something once for all who ask: one request at a time, its answer good for `freshFor` ms. When the owner
 * changes meanwhile, the caller gets the new owner's; after a logout it rejects.
 */
export function sharedLoad<T>(
  name: string,
  load: () => Promise<T>,
  { owner, freshFor = 0 }: SharedLoadOptions,
) {
  function currentEntry() {
    const byOwner = loads.get(name) ?? new Map<string, Entry>()
    const entry = byOwner.get(owner()) ?? {}
    loads.set(name, byOwner.set(owner(), entry))
    return entry
  }

  async function fill(entry: Entry) {
    const data = await load()
    entry.answer = { data, at: Date.now() }
    return data
  }

  async function get({ force = false } = {}): Promise<T> {
    const hadOwner = Boolean(owner())
    const entry = currentEntry()
    const { answer } = entry
    if (answer && !force && Date.now() - answer.at < freshFor) return answer.data as T

    const data = await (entry.running ??= fill(entry).finally(() => (entry.running = undefined)))
    if (entry === currentEntry()) return data as T
    if (hadOwner && !owner()) throw new Error('已退出登录')
    return get()
  }

  /** Makes everybody load anew, also those who wait for a running request. */
  const forget = () => void loads.delete(name)

  /** Takes over an answer that came another way. */
  function accept(data: T) {
    forget()
    currentEntry().answer = { data, at: Date.now() }
  }

  return Object.assign(get, { accept, forget })
}
