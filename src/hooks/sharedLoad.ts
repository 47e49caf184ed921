import { QueryClient } from '@tanstack/vue-query'
import { useEnvStore } from '@/store/env'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'

/** What the app has loaded and may use again. After a logout it is loaded anew. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: false, refetchOnWindowFocus: false } },
})

/** Changes with everything that decides whose data an answer is. */
export function accountKey() {
  const { userModel, companyModel } = useUserStore()
  const who = useTokenStore().isLogin
    ? [userModel?.userBaseId, userModel?.loginId, companyModel?.companyId]
    : []
  return [useEnvStore().currentEnv, ...who].join('/')
}

/**
 * Loads something that belongs to the current account: one request at a time, its answer good for `freshFor` ms.
 * When the account changes meanwhile, the caller gets the new account's; after a logout it rejects.
 */
export function sharedLoad<T>(name: string, load: () => Promise<T>, { freshFor = 0 } = {}) {
  return async function get({ force = false } = {}): Promise<T> {
    const account = accountKey()
    const data = await queryClient.fetchQuery({
      queryKey: [account, name],
      queryFn: load,
      staleTime: force ? 0 : freshFor,
    })
    if (account === accountKey()) return data
    if (!useTokenStore().isLogin) throw new Error('已退出登录')
    return get()
  }
}
