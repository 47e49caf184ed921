import { settings } from './settings'

export const H5SiteType = {
  DEFAULT: 'default',
  MATCH_H5: 'match_h5',
  PDF_OPEN: 'pdf_open',
  PLATFORM: 'platform',
  LOGISTICS_H5: 'logistics_h5',
} as const
export type H5SiteType = (typeof H5SiteType)[keyof typeof H5SiteType]

const SITES: Record<H5SiteType, string> = {
  default: settings.h5.trade,
  match_h5: settings.h5.campaign,
  pdf_open: settings.h5.pdf,
  platform: settings.h5.singleSignOn,
  logistics_h5: settings.h5.driver,
}

/** Where one of the platform's H5 sites lives. */
export const getH5BaseUrl = (kind: H5SiteType = H5SiteType.DEFAULT) => SITES[kind] ?? ''

const trustedH5Hosts = new Set(
  [settings.platform, ...Object.values(SITES), settings.h5.agreements].map(url => new URL(url).host),
)

/** Only the platform's own H5 pages may know who is logged in. */
export function isTrustedH5Address(url: string) {
  try {
    return trustedH5Hosts.has(new URL(url).host)
  } catch {
    return false
  }
}
