import { getEnvPlatformBaseUrl } from './environments'
import { settings } from './settings'

export const H5SiteType = {
  DEFAULT: 'default',
  MATCH_H5: 'match_h5',
  PDF_OPEN: 'pdf_open',
  PLATFORM: 'platform',
  LOGISTICS_H5: 'logistics_h5',
} as const
export type H5SiteType = (typeof H5SiteType)[keyof typeof H5SiteType]

/** Where the platform's H5 sites live. */
export const h5SitesOf = (environment: string): Record<H5SiteType, string> => ({
  default: settings.h5Address(environment, 'TRADE', '/trade'),
  match_h5: settings.h5Address(environment, 'CAMPAIGN', '/campaign'),
  pdf_open: settings.h5Address(environment, 'PDF', '/pdf/'),
  platform: settings.h5Address(environment, 'SINGLE_SIGN_ON', '/sso'),
  logistics_h5: settings.h5Address(environment, 'DRIVER', '/driver/index.html#'),
})

/** Where the cashier's pages live, whose addresses the payment services return, and the assistant's. */
export const cashierOf = (environment: string) => settings.h5Address(environment, 'CASHIER', '/cashier')
const assistantOf = (environment: string) => settings.h5Address(environment, 'ASSISTANT', '/assistant')

/**
 * The origins whose pages may know who is logged in, and may tell the app what to do. Origins, since the same
 * host over plain http isn't trusted. The host of the files isn't either: anybody may upload there.
 */
export function trustedH5Hosts(environment: string) {
  const { pdf_open: _files, ...sites } = h5SitesOf(environment)
  return [
    getEnvPlatformBaseUrl(environment),
    cashierOf(environment),
    assistantOf(environment),
    ...Object.values(sites),
  ].map(site => new URL(site).origin)
}
