import { storage } from '@/kit/storage'
import { trackEvent } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'

/** An event of a page that was opened from a waybill: it tells of that waybill, too. Without one it isn't sent. */
export function trackWithWaybillContext(event: string, properties: EventProperties = {}) {
  const waybill = storage.get<EventProperties>('QT_WAYBILL_TRACK_CONTEXT')
  if (waybill) trackEvent(event, { ...waybill, ...properties })
}
