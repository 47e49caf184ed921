import { QueryClient } from '@tanstack/vue-query'

/** What the app has loaded and may use again. It goes when it is out of date, not when nobody looks at it. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: false, structuralSharing: false, gcTime: Infinity } },
})

let logouts = 0

/** For a logout: whoever comes next, be it the same user, gets nothing that was asked for before. */
export function forgetLoads() {
  logouts++
  queryClient.removeQueries({ fetchStatus: 'idle' })
}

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
  let changes = 0
  const keyNow = () => [name, owner(), logouts + changes]

  async function get({ force = false } = {}): Promise<T> {
    const key = keyNow()
    const data = await queryClient.fetchQuery({
      queryKey: key,
      queryFn: load,
      staleTime: force ? 0 : freshFor,
    })
    if (String(key) === String(keyNow())) return data
    if (key[1] && !owner()) throw new Error('已退出登录')
    return get()
  }

  /** What is known, or still under way, is out of date: everybody gets a newer answer. */
  function forget() {
    changes++
    queryClient.removeQueries({ queryKey: [name], fetchStatus: 'idle' })
  }

  /** Takes over an answer that came another way. */
  function accept(data: T) {
    forget()
    queryClient.setQueryData(keyNow(), data)
  }

  return Object.assign(get, { accept, forget })
}
