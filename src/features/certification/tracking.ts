/*
 * Reports events of the certification pages to the global tracker, with the page's name and with
 * the user's id and level as they are at the time of the call.
 */
import { codes } from '@/configs/codes'
import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'

export const EnterpriseFlowSource = codes({
  CREATE_ENTERPRISE: ['CREATE_ENTERPRISE', '创建企业'],
  UPDATE_BIZ_SCOPE: ['UPDATE_BIZ_SCOPE', '修改业务范围'],
  CHANGE_INFO: ['CHANGE_INFO', '变更信息'],
})

/** These events go without the properties that `trackEvent` adds. */
export function trackCertificationEvent(event: string, pageName: string, more: EventProperties = {}) {
  // Without a user both values are empty texts, so the event still goes out.
  const { userBaseId = '', mtLevelType = '' } = useUserStore().userModel ?? {}
  // `more` comes last and can replace the properties above it.
  globalTracker.track(event, {
    page_name: pageName,
    shipper_id: userBaseId,
    employee_type: mtLevelType,
    ...more,
  })
}
