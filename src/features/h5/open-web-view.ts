import { APP_CONSTANTS } from '@/configs/app-constants'
import { WEB_VIEW_PAGE } from '@/configs/routes'
import { navigateTo, redirectTo } from '@/kit/pages'
import { isTrustedH5Address } from '@/service'
import { useEnvStore } from '@/store/env'
import { useTokenStore } from '@/store/token'
import { appendAppChannel } from '@/utils/phone/app-channel'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { decodeAddress } from '@/utils/routes/web-address'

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

const ASSISTANT_WEB_VIEW = '/subs/common/ai-web-view/index'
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
  const address = buildUrlWithQuery(title === ASSISTANT ? ASSISTANT_WEB_VIEW : WEB_VIEW_PAGE, query)
  await (useRedirect ? redirectTo(address) : navigateTo(address))
}
