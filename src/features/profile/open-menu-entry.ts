/*
 * Takes a tapped entry through its checks and on to its destination. mayEnter asks for the login,
 * then the certification, then the right, and stops at the first that fails; openUserMenuEntry
 * goes on only if it agrees. The recruiting page takes a longer way through openCampaign, because
 * its address depends on the running activity.
 */
import { queryValidActivity, RECRUIT_ACTIVITY_TYPE, SHIPPER_CROWD } from '@/api/marketing/invitations'
import type { ActivityH5Page } from '@/configs/activity-h5-pages'
import { RECRUIT_PAGE } from '@/configs/routes'
import { guardCertification, guardLogin } from '@/features/account/guards'
import { recruitPage } from '@/features/account/pages'
import { openWebView } from '@/features/h5/open-web-view'
import { switchPlatform } from '@/features/h5/platform-site'
import { checkActivityQualification } from '@/features/marketing/resource-jump'
import { recordConsultation } from '@/features/platform/record-consultation'
import { navigateTo, topPage } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { isGranted } from '@/store/rights'
import { globalTracker } from '@/utils/track'
import type { Entry, UserMenuEntry } from './menu'

/** If not, the user is led to the login or knows why, or they have gone elsewhere while the platform was asked. */
export async function mayEnter({ needs, isIdentity }: Entry) {
  // Kept from before the first wait, so that a user who has moved on meanwhile isn't pulled away
  // from the new page.
  const page = topPage.value
  if (!guardLogin()) return false
  if (isIdentity && !(await guardCertification(undefined, { needRealName: false }))) return false
  // The page is compared last, after the right has been awaited, so that wait is covered too.
  return (!needs || (await isGranted(needs))) && page === topPage.value
}

export const openActivityPage = (page: ActivityH5Page, title?: string) =>
  openWebView({ url: getActivityH5Url(page), isToken: true, title })

export async function openUserMenuEntry(entry: UserMenuEntry) {
  if (entry.tapEvent) globalTracker.track(entry.tapEvent)
  if (!(await mayEnter(entry))) return
  if (entry.openEvent) globalTracker.track(entry.openEvent)

  if ('platform' in entry) return switchPlatform({ pathName: entry.platform, waybillCode: 'page' })
  if ('page' in entry) return entry.page === RECRUIT_PAGE ? openCampaign() : navigateTo(entry.page)
  // Not awaited: the page opens without waiting for the record.
  if (entry.isConsultation) recordConsultation('我的')
  return openActivityPage(entry.h5, entry.name)
}

async function openCampaign() {
  const page = topPage.value
  // A failed query is only logged. The address is then built with an undefined activityId, and the
  // qualification check still decides.
  const running = await queryValidActivity({
    activityBelongCrowd: SHIPPER_CROWD,
    activityType: RECRUIT_ACTIVITY_TYPE,
  }).catch((error: unknown) => console.warn('[profile] 查询招募活动失败:', error))
  const address = recruitPage.address({ activityId: running?.model?.id })
  const allowed = await checkActivityQualification(address)
  // Goes to the address the check returned, not to the one passed in, and only if the user is
  // still on the same page after both requests.
  if (allowed && page === topPage.value) await navigateTo(allowed)
}
