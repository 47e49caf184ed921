/*
 * Ties one stay tracker to the show, hide and unload of a page. The ids are read when the tracker
 * asks, and are '' while the user or company is unknown.
 */
import { onHide, onShow, onUnload } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { trackEvent } from '@/utils/track'
import { createStayDurationTracker } from '@/utils/track/stay-duration'

export function useStayTracking() {
  const user = useUserStore()
  const stay = createStayDurationTracker({
    track: trackEvent,
    pageLabel: 'qhnhz_user_center',
    getAccountProperties: () => ({
      page_name: '舟衡货主_个人中心页',
      shipper_id: user.userModel?.userBaseId ?? '',
      company_id: user.companyModel?.companyId ?? '',
    }),
  })
  onShow(stay.show)
  onHide(stay.hide)
  onUnload(stay.hide)
}
