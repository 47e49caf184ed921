import { settings } from '@/configs/settings'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

/** Where in the drivers' mini program a shared link leads. */
export function driverTarget(query: Partial<Record<string, string>>) {
  const { code, shareCode, goodsQrCode } = query
  return {
    appId: query.targetAppId || settings.driverMiniProgramId,
    path: buildUrlWithQuery(query.targetPath || '/pages/redirect-web-view/index', {
      code,
      shareCode,
      goodsQrCode,
    }),
  }
}
