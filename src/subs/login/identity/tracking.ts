import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'

export function trackIdentityEvent(event: string) {
  const user = useUserStore().userModel
  globalTracker.track(event, {
    page_name: '舟衡货主_我的资质-身份证',
    shipper_id: user?.userBaseId ?? '',
    auth_status: user?.realNameStatus ?? '',
    employee_type: user?.mtLevelType ?? '',
  })
}
