import { findDef, topPage } from '@/kit/pages'

/** Empty for a page that has no title of its own. */
export const getPageTitleByRoute = (route: string) => findDef(route)?.style?.title ?? ''

/** What customer service reads to know where the user was: the title, else the route. */
export function getCurrentPageTitle(): string {
  const route = topPage.value?.route ?? ''
  return getPageTitleByRoute(route) || route
}
