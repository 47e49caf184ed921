import { isPageAddress, isTabPath, navigateTo, redirectTo, switchTab, type PageAddress } from '@/kit/pages'
import { isWebAddress } from '@/utils/routes/web-address'
import { openWebView } from './open-web-view'

/** Opens a path as what it is: a tab, a page or an outside address. */
export async function openPath(path: string, { replace = false } = {}) {
  if (isWebAddress(path)) await openWebView({ url: path, useRedirect: replace })
  else if (!isPageAddress(path)) throw new Error(`页面不存在: ${path}`)
  else if (isTabPath(path)) await switchTab(path)
  else await (replace ? redirectTo : navigateTo)(path)
}

/** Whether the path is a page of this app. */
export const isAppPath = (path: string): path is PageAddress => path.startsWith('/') && isPageAddress(path)
