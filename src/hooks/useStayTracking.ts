import { onHide, onShow, onUnload } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { trackEvent } from '@/utils/track'
import { createStayDurationTracker } from '@/utils/track/stay-duration'

/** Tells `pageLabel` each time the page shows, and how long it was looked at when it hides. */
export function useStayTracking(pageLabel: string, pageName: string) {
  const user = useUserStore()
  const stay = createStayDurationTracker({
    track: trackEvent,
    pageLabel,
    getAccountProperties: () => ({
      page_name: pageName,
      shipper_id: user.userModel?.userBaseId ?? '',
      company_id: user.companyModel?.companyId ?? '',
    }),
  })
  onShow(stay.show)
  onHide(stay.hide)
  onUnload(stay.hide)
}
