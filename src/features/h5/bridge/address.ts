import { WEB_VIEW_PAGE } from '@/configs/routes'
import type { Page, Query } from '@/kit/pages'
import { buildH5Address, isTrustedH5Address } from '@/service'
import { useEnvStore } from '@/store/env'
import { useTokenStore } from '@/store/token'
import { appendAppChannel } from '@/utils/phone/app-channel'
import { decodeQuery } from '@/utils/routes/decode-query'
import { decodeAddress, withoutLogin } from '@/utils/routes/web-address'

/**
 * What a page was opened with, decoded. A page that was made anew may belong to another account than before,
 * so it gets the current login. In a foreign site's address `token` isn't ours, and stays.
 */
export function openedWith({ query, life }: Pick<Page, 'query' | 'life'>): Query & { url: string } {
  const options = { ...decodeQuery(query), url: decodeAddress(query.url) }
  if (!life) return options
  const { token } = useTokenStore()
  const login = { token, aid: token }
  const url = isTrustedH5Address(options.url) ? buildH5Address(withoutLogin(options.url), login) : options.url
  return { ...options, ...login, url }
}

/** The address to load: the page's target, with all the parameters that the page itself was given. */
export function h5PageAddress(page: Pick<Page, 'query' | 'life'>) {
  const { url, skipBaseURL: _, title, ...told } = openedWith(page)
  const address = buildH5Address(url, {
    title,
    env: useEnvStore().currentEnv,
    ...told,
    aid: told.aid || useTokenStore().token,
    timestamp: Date.now(),
    path: WEB_VIEW_PAGE,
  })
  return appendAppChannel(address)
}
