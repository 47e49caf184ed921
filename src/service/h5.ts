import { getEnvPlatformBaseUrl } from '@/configs/environments'
import { H5SiteType, h5SitesOf } from '@/configs/h5-sites'
import { clientHost } from './host'

/** One of the platform's H5 sites in the environment that the app runs in. */
export const getH5BaseUrl = (kind: H5SiteType = H5SiteType.DEFAULT) =>
  h5SitesOf(clientHost().environment())[kind] ?? ''

/** Only the platform's own H5 pages may know who is logged in; its files, which anybody may have uploaded, not. */
export function isTrustedH5Address(url: string) {
  const environment = clientHost().environment()
  const { pdf_open: _files, ...sites } = h5SitesOf(environment)
  const trusted = [getEnvPlatformBaseUrl(environment), ...Object.values(sites)].map(
    site => new URL(site).host,
  )
  try {
    return trusted.includes(new URL(url).host)
  } catch {
    return false
  }
}
