/*
 * Decides by jump type and address whether a resource opens nothing, a page of the app or a web
 * view. The recruit page passes through the qualification check first, and opens only with the
 * address that the check returns.
 */
import type { ResourcePositionItem } from '@/api/marketing/resources'
import { RECRUIT_PAGE } from '@/configs/routes'
import { getLoginRealNameStatus } from '@/features/account/guards'
import { once } from '@/async/once'
import { isAppPath, openPath } from '@/features/h5/open-path'
import { openWebView } from '@/features/h5/open-web-view'
import { splitAddress } from '@/kit/pages'
import { checkActivityQualification } from './activity-qualification'

export { checkActivityQualification }

type ResourceTarget = Pick<ResourcePositionItem, 'jumpType' | 'jumpUrl' | 'resourceTitle' | 'position'>

/** Jump types that name a page of this app. */
const IN_APP: unknown[] = [1, 10]

/** Opens what a banner, a notice or a start advertisement points to. */
export async function openResourceJump(resource?: ResourceTarget) {
  const { jumpType, jumpUrl: url, resourceTitle: title, position: type } = resource ?? {}
  // '0' and null also become 0 and open nothing, while an undefined type becomes NaN and goes on
  // to the web view.
  if (!url || Number(jumpType) === 0) return
  if (IN_APP.includes(jumpType)) return openAppPage(url)
  const loginRealNameStatus = getLoginRealNameStatus()
  await openWebView({ url, title, isToken: true, otherParams: { type, loginRealNameStatus } })
}

async function openAppPage(address: string) {
  // An address that fails this test opens nothing and isn't handed to the web view.
  if (!isAppPath(address)) return
  if (splitAddress(address).path === RECRUIT_PAGE) await openCampaign.run(address)
  else await openPath(address)
}

const openCampaign = once(async (address: string) => {
  const allowed = await checkActivityQualification(address)
  if (allowed) await openPath(allowed)
})
