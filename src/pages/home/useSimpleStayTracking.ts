/*
 * Measures how long the simple home is in view. A watcher turns page visibility and the chosen
 * template into show and hide, and the track callback names the event and the way the user left.
 */
import { watch } from 'vue'
import { onUnload, usePage } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { trackEvent } from '@/utils/track'
import { createStayDurationTracker } from '@/utils/track/stay-duration'

/** To the analysts the simple home is one more template of the publish page. */
export function useSimpleStayTracking(isSimple: () => boolean) {
  const page = usePage()
  const user = useUserStore()
  const stay = createStayDurationTracker({
    pageLabel: 'qhnhz_ship',
    track(event, properties) {
      if (event === 'qhnhz_ship') return trackEvent(event, properties)
      // If the page still shows, another template has replaced the simple one; a hidden page
      // counts as 'unmount'.
      const leave_method = page.shown && !isSimple() ? 'template_switch' : 'unmount'
      trackEvent('qhnhz_ship_simple_template_stay_duration', { ...properties, leave_method })
    },
    getAccountProperties: () => ({
      page_name: '舟衡货主_发货页',
      shipper_id: user.userModel?.userBaseId ?? '',
      company_id: user.companyModel?.companyId ?? '',
      tab_name: '极简',
    }),
  })

  // On a page that opens with another home, hide runs at once, before any show.
  watch(
    () => page.shown && isSimple(),
    isVisible => (isVisible ? stay.show() : stay.hide()),
    { immediate: true },
  )
  onUnload(stay.hide)
}
