/*
 * Turns what happens to a resource into tracking events: it arrives, is seen, is tapped or is
 * closed. Arrival, impression and click start from the shared properties, which may include the
 * resource's own `extendInfo`, and add their own fields after them. The close event is built from
 * the item alone.
 */
import type { ResourcePositionItem } from '@/api/marketing/resources'
import { getLoginRealNameStatus } from '@/features/account/guards'
import { globalTracker } from '@/utils/track'
import { buildAdProps } from './properties'

const describeResource = (item: ResourcePositionItem) => ({
  resource_desc: item.resourceDesc,
  resource_title: item.resourceTitle,
  resource_type: item.moduleType,
  ad_badge: item.adBadge,
})

/**
 * `sort_no` has to follow the spread: `extendInfo` may bring a value under the same key, and the
 * later one wins. The item's own number, or 1, is what gets sent.
 */
function buildAdImpressionProps(item: ResourcePositionItem, timestamp?: number) {
  // Read once, so that the impression's id and its timestamp are the same number.
  const now = Date.now()
  return {
    ...buildAdProps(item, timestamp),
    sort_no: item.sortNo ?? 1,
    impression_id: now,
    impression_timestamp: now,
    view_duration_ms: (item.showSecond ?? 0) * 1000,
    visible_ratio: 1,
    ...describeResource(item),
  }
}

/** The user sees a resource. `timestamp`: when it was asked for. */
export const trackAdImpression = (item: ResourcePositionItem, timestamp?: number) =>
  globalTracker.track('ad_impression_qz', buildAdImpressionProps(item, timestamp))

/** The same for a start advertisement, which may come from the phone's own copy. */
export const trackAdImpressionWithSource = (item: ResourcePositionItem, source: 'cache' | 'realtime') =>
  globalTracker.track('ad_impression_qz', { ...buildAdImpressionProps(item), impression_source: source })

/** A resource has reached the phone. `timestamp`: when it was asked for. */
export function trackAdVisible(item: ResourcePositionItem, timestamp?: number) {
  // The times are planned, not measured, as the event goes out at once. With `showSecond` 3 the
  // end is 3000 ms after the start; without it both are equal.
  const now = Date.now()
  const duration = (item.showSecond ?? 0) * 1000
  globalTracker.track('ad_visible_qz', {
    ...buildAdProps(item, timestamp),
    sort_no: item.sortNo ?? 1,
    visible_status: 'fully_visible',
    visible_id: now,
    impression_id: now,
    max_visible_ratio: 100,
    total_visible_duration_ms: duration,
    visible_start_ts: now,
    visible_end_ts: now + duration,
    screen_orientation: 'portrait',
    page_scroll_status: 'static',
  })
}

/**
 * Without `tap` the position is an empty text; a tap at x 12 and y 30 gives "12,30". No request
 * time is passed on, so a `timestamp` that comes with `extendInfo` is blank here.
 */
export function trackAdClick(item: ResourcePositionItem, tap?: { x: number; y: number }) {
  const now = Date.now()
  globalTracker.track('ad_click_qz', {
    ...buildAdProps(item),
    sort_no: item.sortNo ?? 1,
    click_position: tap ? `${tap.x},${tap.y}` : '',
    click_url: item.jumpUrl,
    click_timestamp: now,
    click_id: now,
    user_typr: getLoginRealNameStatus(),
    ...describeResource(item),
  })
}

/** The user doesn't want to see a resource. */
export const trackAdClose = (item: ResourcePositionItem, reason: string, remark?: string) =>
  globalTracker.track('ad_close_qz', {
    ad_id: item.id,
    close_type: reason,
    ...(remark && { remark }),
    ad_position: item.locationId,
    resource_id: item.id,
    sort_no: item.sortNo ?? 1,
  })
