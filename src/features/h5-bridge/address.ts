import type { Page } from '@/kit/pages'
import { buildH5Address } from '@/service'
import { useEnvStore } from '@/store/env'
import { useTokenStore } from '@/store/token'
import { appendAppChannel } from '@/utils/app-channel'
import { decodeQuery } from '@/utils/decode-query'
import { decodeAddress } from '@/utils/web-address'

const WEB_VIEW = '/subs/common/web-view/index'

/** The address that a page of the app was given to show, without who was logged in then. */
export const withoutLogin = (url?: string) =>
  decodeAddress(url)
    .replace(/(?<=[?&])(token|aid)=[^&#]*&?/g, '')
    .replace(/[?&]$/, '')

/** The address that a page shows: its target, which is told all that the page itself was told. */
export function h5PageAddress({ query, life }: Pick<Page, 'query' | 'life'>) {
  const { url, skipBaseURL: _, ...options } = query
  const { title, ...told } = decodeQuery(options)
  const { token } = useTokenStore()
  // A page that starts anew does so for another account than the one that opened it.
  const login = life ? { token, aid: token } : { aid: told.aid || token }
  const address = buildH5Address(life ? withoutLogin(url) : url, {
    title,
    env: useEnvStore().currentEnv,
    ...told,
    ...login,
    timestamp: Date.now(),
    path: WEB_VIEW,
  })
  return appendAppChannel(address) || 'about:blank'
}
