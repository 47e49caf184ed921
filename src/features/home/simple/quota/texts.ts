import { PUBLISH_PAGE_LABEL, trackPublishEvent } from '@/features/shipment/tracking/events'
import { decimalOf } from '@/utils/figures'

/** To the cent, without zeros at its end. */
export const formatAmountText = (value: number | undefined) => decimalOf(value)?.round(2).toFixed() ?? '--'

/** `title` is what the user reads; one with a figure that is still missing isn't reported. */
export function trackQuotaEvent(event: string, title: string, entrance?: string) {
  if (title.includes('--')) return
  trackPublishEvent(event, {
    page_code: 'qhnhz_ship',
    page_name: PUBLISH_PAGE_LABEL,
    content_title: title,
    ...(entrance && { entrance }),
  })
}
