import { queryPlatformParameterList } from '@/api/platform/platform-parameters'
import { orNothing } from '@/async/or-nothing'
import { PlatformCode } from '@/configs/business-enums'
import { settings } from '@/configs/settings'
import { openOutside } from '@/kit/abilities/device'
import { openOtherApp } from '@/kit/abilities/other-apps'
import { getSystemInfo } from '@/kit/system'
import { toast } from '@/kit/toast'
import { isSameCode } from '@/utils/text'

const { androidPackage, appStoreId, appStoreHost } = settings

/** An app's page, in a market that is asked for it by an action. */
const detailPage = (market: string, field: string) =>
  `intent:#Intent;action=com.huawei.appmarket.intent.action.AppDetail;package=${market};S.${field}=${androidPackage};end`

const detailPages = (market: string) =>
  ['APP_PACKAGENAME', 'APP_PKG_NAME'].map(field => detailPage(market, field))

/** The app's page in the market of each brand, to be tried one after the other. */
const MARKETS = [
  { brand: /vivo/i, pages: [`vivomarket://details?id=${androidPackage}`] },
  {
    brand: /oppo|heytap/i,
    pages: [`oaps://mk/dt?pkg=${androidPackage}`, `oppomarket://details?packagename=${androidPackage}`],
  },
  { brand: /xiaomi|redmi|\bmi\b/i, pages: [`mimarket://details?id=${androidPackage}`] },
  { brand: /huawei/i, pages: detailPages('com.huawei.appmarket') },
  { brand: /honor/i, pages: detailPages('com.hihonor.appmarket') },
]

/** Many phones name their brand only in what their browser calls itself. */
export const marketPages = (userAgent: string) =>
  MARKETS.find(({ brand }) => brand.test(userAgent))?.pages ?? []

const STORE_SWITCH = { platformCode: PlatformCode.ORCH, paraCodeList: ['260509261'] }
const SWITCH_ON = '10'

/** Where a forced upgrade begins: in the phone's market, if the platform wants that and knows the brand. */
export async function findMarketPages(): Promise<string[]> {
  const pages = marketPages(getSystemInfo().userAgent)
  if (!pages.length) return []
  const answer = await orNothing(
    queryPlatformParameterList(STORE_SWITCH, { isSilent: true, timeout: 5000 }),
    '获取应用市场开关失败:',
  )
  return isSameCode(answer?.model?.[0]?.paraValue, SWITCH_ON) ? pages : []
}

/** The app's page in the App Store, or what stands in for it. */
export async function openAppStorePage(fallback: string) {
  if (await openOtherApp(`itms-apps://${appStoreHost}/cn/app/id${appStoreId}?mt=8`)) return
  if (fallback) openOutside(fallback)
  else toast.show('无法打开 App Store')
}
