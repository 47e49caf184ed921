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
