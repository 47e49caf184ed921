import { pageLink } from '@/hooks/page-link'

/** Shows pages of the settlement platform and of its signing services, and agreements. */
export const platformWebViewPage = pageLink<{ url: string; name?: string; pageType?: number | string }>(
  '/subs/home/web-view/index',
)
