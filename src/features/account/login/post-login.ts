import { HOME_PAGE, PROFILE_PAGE, SETTINGS_PAGE } from '@/configs/routes'
import { isAppPath, openPath } from '@/features/h5/open-path'
import { openWebView } from '@/features/h5/open-web-view'
import {
  getPages,
  isTabPath,
  navigateBack,
  navigateTo,
  reLaunch,
  switchTab,
  type PageAddress,
} from '@/kit/pages'
import { storage } from '@/kit/storage'
import { loginPage, recruitPage } from '../pages'

/** Storage key: the campaign activity that a visitor came for, or "1" for the campaign itself. */
const PENDING_RECRUIT_LINK = 'recruitSmsToIndex'

export const savePendingRecruitLink = (activityId = '') =>
  storage.set(PENDING_RECRUIT_LINK, activityId.trim() || '1')

export const clearPendingRecruitLink = () => storage.remove(PENDING_RECRUIT_LINK)

function takePendingRecruitLink() {
  const link = storage.get<string>(PENDING_RECRUIT_LINK) ?? ''
  clearPendingRecruitLink()
  return link
}

const openRecruitPage = (link: string) =>
  reLaunch(recruitPage.address({ activityId: link === '1' ? undefined : link }))

/** True when the user had come for the campaign, which is now open. */
export async function openPendingRecruit() {
  const link = takePendingRecruitLink()
  if (link) await openRecruitPage(link)
  return link !== ''
}

export async function openProfile() {
  await switchTab('/pages/profile/index')
  await navigateTo(PROFILE_PAGE)
}

/** An H5 page that asked for a login, to be opened again after it. */
let pendingH5Redirect = ''

/** The address that brought the user to the login page; one that already waits stays. */
export function keepH5Redirect(url: string) {
  pendingH5Redirect = url ? pendingH5Redirect || url : ''
}

function takePendingH5Redirect() {
  const url = pendingH5Redirect
  pendingH5Redirect = ''
  return url
}

export async function goToLoginWithH5Redirect(url = '') {
  pendingH5Redirect = url.trim()
  await loginPage.open({ h5Redirect: pendingH5Redirect })
}

const reopenH5 = (url: string) => openWebView({ url, isToken: true, useRedirect: true })

/** For the login page's back button. Pages other than the settings may need a login. */
export async function leaveLoginPage() {
  const h5 = takePendingH5Redirect()
  if (h5) await reopenH5(h5)
  else if (`/${getPages().at(-2)?.route}` === SETTINGS_PAGE) await navigateBack()
  else await switchTab(HOME_PAGE)
}

export interface AfterLogin {
  redirectUrl?: string
  /** The user came to have the real name certified. */
  isToRealName?: boolean
  fallback?: 'home' | 'profile' | { url: PageAddress }
}

/** Where the app goes once a login has finished: what the user came for, else the fallback. */
export async function navigateAfterLogin({
  redirectUrl = '',
  isToRealName,
  fallback = 'home',
}: AfterLogin = {}) {
  if (await openPendingRecruit()) return

  const h5 = takePendingH5Redirect()
  if (h5) return reopenH5(h5)

  if (isToRealName) return reLaunch('/subs/login/identity/index')
  if (isAppPath(redirectUrl)) return openPath(redirectUrl, { replace: true })

  if (fallback === 'profile') await openProfile()
  else if (fallback === 'home') await switchTab(HOME_PAGE)
  else await (isTabPath(fallback.url) ? switchTab : reLaunch)(fallback.url)
}
