/*
 * Decides where a message leads from its jump type and path. Special targets, which are the
 * settlement, the wallet and activity pages, are handled first; what remains is a plain navigation
 * within the app, looked up in `NAVIGATIONS`. Combinations that match no branch do nothing, except
 * for an unknown settlement path, which shows a toast.
 */
import { ACTIVITY_H5_PAGES, type ActivityH5Page } from '@/configs/activity-h5-pages'
import { guardLogin } from '@/features/account/guards'
import { textOf, type H5Data } from '@/features/h5/bridge'
import { switchPlatform } from '@/features/h5/platform-site'
import { openSettlement } from '@/features/waybills/open-settlement'
import { isAppPath, openPath } from '@/features/h5/open-path'
import { openWebView } from '@/features/h5/open-web-view'
import { PlatformPageRights } from '@/features/h5/rights'
import { reLaunch, type PageAddress } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { getActivityH5Url } from '@/service'
import { demand } from '@/store/rights'
import { buildUrlWithQuery, navigateBackOrHome } from '@/utils/routes/page-stack'

/** The settlement platform's page. */
const WALLET = '/mineOtherPages/walletPages/mineWallet'
const SETTLEMENT = '30'

const NAVIGATIONS: Record<string, (address: PageAddress) => unknown> = {
  navigateTo: openPath,
  switchTab: openPath,
  // Wrapped because replacing the current page needs an extra option.
  redirectTo: address => openPath(address, { replace: true }),
  reLaunch,
}

/** Opens what a message of the H5 message centre leads to. */
export async function routeMessagePush(data: H5Data) {
  const jumpType = textOf(data.jumpType)
  const path = textOf(data.path)
  // Copied, so the message's own object isn't handed on. `typeof null` is 'object' too, and
  // spreading null gives an empty query.
  const query = typeof data.query === 'object' ? { ...data.query } : {}

  // Stands before the check for empty values, so this type shows its toast even when the path is
  // empty.
  if (jumpType === 'QZT_H5') {
    if (path === SETTLEMENT) await openSettlement(query)
    else toast.show('暂不支持该页面跳转')
  } else if (!jumpType || !path) return
  else if (path === WALLET) await openWallet()
  else if (jumpType === 'h5') {
    // `hasOwn` keeps inherited names such as 'toString' from passing as pages.
    if (Object.hasOwn(ACTIVITY_H5_PAGES, path))
      await openWebView({ url: getActivityH5Url(path as ActivityH5Page), isToken: true })
  } else if (jumpType === 'navigateBack') await navigateBackOrHome()
  else if (Object.hasOwn(NAVIGATIONS, jumpType)) {
    // The query is joined on first, so the check below sees the very address that is opened.
    const address = buildUrlWithQuery(path, query)
    if (isAppPath(address)) await NAVIGATIONS[jumpType]!(address)
  }
}

async function openWallet() {
  // The order matters: login, then the right, then the switch. Without a login neither of the
  // others is reached.
  if (!guardLogin()) return
  await demand(PlatformPageRights[20])
  await switchPlatform({ pathName: 20 })
}
