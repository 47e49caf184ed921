import type { ResourcePositionItem } from '@/api/marketing/resources'
import { globalTracker } from '@/utils/track'
import { buildAdProps } from './properties'

function buildAdImpressionProps(item: ResourcePositionItem, timestamp?: number) {
  const now = Date.now()
  return {
    ...buildAdProps(item, timestamp),
    sort_no: item.sortNo ?? 1,
    impression_id: now,
    impression_timestamp: now,
    view_duration_ms: (item.showSecond ?? 0) * 1000,
    visible_ratio: 1,
    resource_desc: item.resourceDesc,
    resource_title: item.resourceTitle,
    resource_type: item.moduleType,
    ad_badge: item.adBadge,
  }
}

/** The user sees a resource. `timestamp`: when it was asked for. */
export const trackAdImpression = (item: ResourcePositionItem, timestamp?: number) =>
  globalTracker.track('ad_impression_qz', buildAdImpressionProps(item, timestamp))

/** The same for a start advertisement, which may come from the phone's own copy. */
export const trackAdImpressionWithSource = (item: ResourcePositionItem, source: 'cache' | 'realtime') =>
  globalTracker.track('ad_impression_qz', { ...buildAdImpressionProps(item), impression_source: source })
