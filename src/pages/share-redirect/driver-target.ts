/*
 * Defines the link to the share redirect page and turns such a link's query into the mini program
 * and path to open, carrying the three codes along.
 */
import { settings } from '@/configs/settings'
import { pageLink } from '@/hooks/page-link'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

type SharedLink = Partial<Record<'targetAppId' | 'targetPath' | 'code' | 'shareCode' | 'goodsQrCode', string>>

export const shareRedirectPage = pageLink<SharedLink>('/pages/share-redirect/index')

/** Where in the drivers' mini program a shared link leads. */
export function driverTarget(query: SharedLink) {
  const { code, shareCode, goodsQrCode } = query
  // With || an empty targetAppId or targetPath falls back to the default, just as a missing one
  // does.
  return {
    appId: query.targetAppId || settings.driverMiniProgramId,
    path: buildUrlWithQuery(query.targetPath || '/pages/redirect-web-view/index', {
      code,
      shareCode,
      goodsQrCode,
    }),
  }
}
