import { QueryClient } from '@tanstack/vue-query'

/** What the app has loaded and may use again. After a logout it is loaded anew. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: false, structuralSharing: false } },
})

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
  async function get({ force = false } = {}): Promise<T> {
    const before = owner()
    const data = await queryClient.fetchQuery({
      queryKey: [name, before],
      queryFn: load,
      staleTime: force ? 0 : freshFor,
    })
    if (before === owner()) return data
    if (!owner()) throw new Error('已退出登录')
    return get()
  }

  return Object.assign(get, {
    /** Takes over an answer that came another way. */
    accept: (data: T) => void queryClient.setQueryData([name, owner()], data),
    /** The next caller asks anew. Those who wait already get their answer. */
    forget: () => void queryClient.invalidateQueries({ queryKey: [name, owner()], refetchType: 'none' }),
  })
}
