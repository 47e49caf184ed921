/*
 * Sends the page's events with the noted waybill context, page name and plate; the caller's extras
 * are spread last and override these. The page view also reports whether points were found, with
 * the empty hint as its reason if not.
 */
import { readWaybillTrackContext } from '@/features/waybills/tracking'
import { globalTracker } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'
import { plateOf, type Scene } from './view/spots'
import { emptyHint } from './view/words'

/** Also sent when the user has come by a page that has noted no waybill. */
export const trackTrajectoryEvent = (event: string, scene: Scene, extra: EventProperties = {}) =>
  globalTracker.track(event, {
    ...readWaybillTrackContext(),
    page_name: '查看轨迹定位页',
    plate_number: plateOf(scene),
    ...extra,
  })

export function trackTrajectoryPageView(scene: Scene) {
  const hasData = scene.found.points.length > 0
  trackTrajectoryEvent('qhnhz_view_trajectory', scene, {
    is_completed: hasData ? '1' : '0',
    reason: hasData ? '' : emptyHint(scene.waybill.isRealtime),
  })
}
