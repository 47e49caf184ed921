import type { PagePath } from '@/configs/pages'
import { WEB_VIEW_PAGE } from '@/configs/routes'
import { pageLink } from '@/hooks/page-link'

/** Shows pages of the settlement platform and of its signing services, and agreements. */
export const platformWebViewPage = pageLink<{ url: string; name?: string; pageType?: number | string }>(
  '/subs/home/web-view/index',
)

/** All else that stands in the query is told to the page that is shown. */
type WebViewQuery = { url: string; title?: string } & Record<string, unknown>

export const webViewPage = pageLink<WebViewQuery>(WEB_VIEW_PAGE)
/** Shows where a link of the assistant or of a push message leads, and tells that site nothing of the login. */
export const linkedWebPage = pageLink<{ url: string; title?: string }>('/pages/web-view/index')
export const assistantWebViewPage = pageLink<WebViewQuery>('/subs/common/ai-web-view/index')

/** Several pages show the cashier, each with its own way on. */
export const cashierPage = (path: PagePath) =>
  pageLink<{ url: string; title?: string; entrustPathType?: number; bill?: string }>(path)
