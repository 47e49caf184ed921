import { ACTIVITY_H5_PAGES, type ActivityH5Page } from '@/configs/activity-h5-pages'
import { isPlatformAddress, originOf } from '@/configs/environments'
import { H5SiteType, h5SitesOf, trustedH5Hosts } from '@/configs/h5-sites'
import { settings } from '@/configs/settings'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { decodeAddress, isWebAddress } from '@/utils/routes/web-address'
import { clientHost } from './host'

/** One of the platform's H5 sites in the environment that the app runs in. */
export const getH5BaseUrl = (kind: H5SiteType = H5SiteType.DEFAULT) =>
  h5SitesOf(clientHost().environment())[kind] ?? ''

export const getActivityH5Url = (page: ActivityH5Page) =>
  `${getH5BaseUrl(H5SiteType.MATCH_H5)}/app/index.html#${ACTIVITY_H5_PAGES[page]}`

/** Only the platform's own H5 pages may know who is logged in, and tell the app what to do. */
export const isTrustedH5Address = (url: string) =>
  trustedH5Hosts(clientHost().environment()).includes(originOf(url) ?? '')

/** Whether a file lies on one of the platform's hosts: those of its services, its pages and its files. */
export function isOwnFileAddress(url: string) {
  if (!isWebAddress(url)) return false
  const fileHosts = [settings.assetHost, settings.staticAssetHost, getH5BaseUrl(H5SiteType.PDF_OPEN)]
  return (
    isPlatformAddress(url) ||
    isTrustedH5Address(url) ||
    fileHosts.some(host => originOf(host) === originOf(url))
  )
}

/** Who is logged in. */
const SECRETS = ['token', 'aid']
/** The platform's pages hear these from the app, whatever a stored link to them says. */
const APP_FIELDS = ['token', 'path', 'timestamp']

/**
 * The address that an H5 page is loaded from: where it lives and what the app tells it, each value encoded once.
 * What the address says itself stays, and strangers don't hear who is logged in. The query goes to the very end,
 * behind a fragment too: the platform's pages read it there.
 */
export function buildH5Address(url: string | undefined, told: Record<string, unknown> = {}) {
  const target = decodeAddress(url)
  if (!target) return ''
  const isTrusted = isTrustedH5Address(target)
  const said = target.split(/[?&#]/).slice(1)
  const missing = Object.entries(told).filter(([name, value]) => {
    if (!isTrusted && SECRETS.includes(name)) return false
    if (isTrusted && APP_FIELDS.includes(name))
      return !said.includes(`${name}=${encodeURIComponent(String(value))}`)
    return !said.some(pair => pair.startsWith(`${name}=`))
  })
  return buildUrlWithQuery(target, Object.fromEntries(missing))
}
