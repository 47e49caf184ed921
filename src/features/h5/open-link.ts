import { isWebAddress } from '@/utils/routes/web-address'
import { openPath } from './open-path'
import { linkedWebPage } from './pages'

/** Opens what the assistant or a push message names: a page of the app, or a web page. Rejects for all else. */
export async function openLink(link: string, title?: string) {
  if (isWebAddress(link)) await linkedWebPage.open({ url: link, title })
  else await openPath(link.startsWith('/') ? link : `/${link}`)
}
