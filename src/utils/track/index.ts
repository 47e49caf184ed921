import { settings } from '@/configs/settings'
import { publishGlobal } from '@/kit/global'
import { getSystemInfo } from '@/kit/system'
import { readAppChannel } from '@/utils/phone/app-channel'
import { installAutomaticEvents } from './automatic'
import { hina } from './hina'
import { installPageTracking, setPageLabel, syncTrackedPage } from './pages'
import type { EventProperties } from './properties'
import { quickTracking } from './recorder'
import { globalTracker, trackForHina } from './tracker'

export { getTrackDistinctId } from './hina'
export { endTrackedPage, installPageTracking, syncTrackedPage } from './pages'
export { flattenEventProperties } from './properties'
export { globalTracker } from './tracker'

export interface TrackedUser {
  userBaseId?: string
  operatorId?: string
  companyId?: string
}

let readUser = (): TrackedUser => ({})
let plfUserId = ''

/** Tracking stands below the session: at start it is handed a way to read who uses the app. */
export const describeTrackedUser = (read: () => TrackedUser) => void (readUser = read)

function currentUser(): TrackedUser {
  try {
    return readUser()
  } catch (error) {
    console.error('[trackEvent] 获取通用属性失败:', error)
    return {}
  }
}

/** Once, at start, when the channel is known. */
export function initAppTracking() {
  const { userBaseId } = currentUser()
  globalTracker.registerCommonProperties({
    client_type: '10',
    client_name: '舟衡货主app',
    H_app_name: '舟衡货主app',
    role_type: '50',
    app_id: settings.appId,
    user_base_id: userBaseId,
    login_user_id: userBaseId,
  })
  refreshTrackChannel()
  publishGlobal('$krvoTrack', globalTracker)
  // Before `hina.start`, so that an event of the app being hidden is recorded before the rest is sent.
  installAutomaticEvents(trackForHina)
  hina.start()
  installPageTracking()
}

export function refreshTrackChannel() {
  const channel = readAppChannel() || (getSystemInfo().platform === 'ios' ? 'ios' : 'default')
  globalTracker.registerCommonProperties({ channel, app_channel: channel })
}

/** One event with who, where and when. A `page_name` also names the page on top. */
export function trackEvent(event: string, properties: EventProperties = {}) {
  const { userBaseId, operatorId, companyId } = currentUser()
  const pageName = typeof properties.page_name === 'string' ? properties.page_name : ''
  if (pageName.trim()) setPageLabel(pageName.trim())
  syncTrackedPage()

  globalTracker.track(event, {
    operator_id: operatorId,
    plf_user_id: plfUserId || userBaseId,
    plf_company_id: companyId,
    login_user_id: userBaseId,
    evt_rpt_ts: Date.now(),
    ...(pageName && { page_label: pageName }),
    ...properties,
  })
}

/** Who is logged in; without an id, no one. */
export function setUserTrack(userBaseId?: string) {
  const id = `${userBaseId ?? ''}`.trim()
  globalTracker.registerCommonProperties({ user_base_id: id, login_user_id: id })
  globalTracker.setUser(id)
  if (id) quickTracking.onProfileSignIn(id)
  else quickTracking.onProfileSignOff()
}

export function setTrackPlfUserId(id?: string) {
  plfUserId = `${id ?? ''}`.trim()
  globalTracker.registerCommonProperties({ plf_user_id: plfUserId })
}
