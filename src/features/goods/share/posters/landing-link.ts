import { H5SiteType } from '@/configs/h5-sites'
import { getH5BaseUrl } from '@/service'

/** Where a poster's QR code leads. */
export const landingLink = (key: 'code' | 'shareCode', identifyCode: string) =>
  `${getH5BaseUrl(H5SiteType.MATCH_H5)}/web/m.html?${key}=${encodeURIComponent(identifyCode)}`
