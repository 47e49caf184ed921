import { APP_CONSTANTS } from '@/configs/app-constants'
import { navigateTo, redirectTo } from '@/kit/pages'
import { isTrustedH5Address } from '@/service'
import { useEnvStore } from '@/store/env'
import { useTokenStore } from '@/store/token'
import { appendAppChannel } from '@/utils/phone/app-channel'
import { decodeAddress } from '@/utils/routes/web-address'
import { assistantWebViewPage, webViewPage } from './pages'

export interface WebViewOpenOptions {
  url?: string
  title?: string
  /** Gives the page the login token, if it is one of the platform's own. */
  isToken?: boolean
  /** Further parameters for the page that shows it. */
  otherParams?: Record<string, string | number | boolean | undefined>
  skipBaseURL?: boolean
  /** Takes the place of the current page. */
  useRedirect?: boolean
}

const ASSISTANT = '小衡'

/** Opens an H5 page within the app. */
export async function openWebView(options: WebViewOpenOptions = {}) {
  const { url, title, isToken, otherParams, skipBaseURL, useRedirect } = options
  const target = decodeAddress(url)
  const query = {
    sysType: APP_CONSTANTS.sysType,
    url: appendAppChannel(target),
    title,
    env: useEnvStore().currentEnv,
    ...otherParams,
    skipBaseURL,
    ...(isToken && isTrustedH5Address(target) && { token: useTokenStore().token }),
  }
  const address = (title === ASSISTANT ? assistantWebViewPage : webViewPage).address(query)
  await (useRedirect ? redirectTo(address) : navigateTo(address))
}
