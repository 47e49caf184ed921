import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'

/** An event of the pages that change the password or the phone number. */
export function trackSettingsEvent(event: string, pageName: string) {
  const { userBaseId = '', mtLevelType = '' } = useUserStore().userModel ?? {}
  globalTracker.track(event, { page_name: pageName, shipper_id: userBaseId, employee_type: mtLevelType })
}
