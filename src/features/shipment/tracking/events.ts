/*
 * Reports what the user does around publishing a shipment. The field clicks, page views and
 * report-number events each work out their event name and properties from tables, then go through
 * `trackPublishEvent`, which fills in the page name and keeps errors from the caller.
 */
import type { PublishFormData, PublishTemplateType } from '@/api/shipment/shipment-types'
import { CLASSIC, QUICK } from '@/configs/publish-templates'
import { HOME_PAGE, PUBLISH_V2_PAGE } from '@/configs/routes'
import { CapacityType } from '@/configs/trade-codes'
import type { Side } from '@/features/places/address/address'
import { trackEvent } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'
import type { EntryType } from '../form/entry'
import { TEMPLATES } from '../model/templates'
import { FIELDS, type FieldKey } from '../templates/fields'

/**
 * Serves both as the default page name and as the name of the page view event.
 */
const PAGE_NAME = 'qhnhz_ship'
export const PUBLISH_PAGE_LABEL = '舟衡货主_发货页'

/** Nothing that goes wrong here may disturb a shipment. */
export function trackPublishEvent(event: string, properties: EventProperties = {}) {
  // Callers go on after this as if it had worked: `endTemplateStay` clears its running stay only
  // after the call, so an error let through would leave that stay running.
  try {
    // The properties come last so that a caller's own `page_name` replaces the default one.
    trackEvent(event, { page_name: PAGE_NAME, ...properties })
  } catch (error) {
    console.error(`上报 ${event} 失败：`, error)
  }
}

/** The event stands in the table of fields; a field that both places have needs the side. */
export function trackPublishFieldClick(tmplType: PublishTemplateType, key: FieldKey, side: Side = 'load') {
  const { event } = FIELDS[key]
  // Fields without an event, and the whole classic template, report no clicks.
  if (!event || tmplType === CLASSIC) return
  trackPublishEvent(typeof event === 'string' ? event : event[side], {
    tab_name: TEMPLATES[tmplType].trackingName,
  })
}

export function trackPublishPageView(
  entryType: EntryType,
  { publishMainBodyType }: PublishFormData,
  pageName = PAGE_NAME,
) {
  const capacity = CapacityType.wordOf(publishMainBodyType)
  const entrance = {
    normal: capacity,
    draft: capacity,
    clawPushTarde: capacity,
    repost: `再发一单-${capacity}`,
    submit: '',
    findDriver: `承运订单-${capacity}`,
    findCarrier: `承运订单-${capacity}`,
  }[entryType]
  // For `submit` the entrance is '', and spreading '' adds nothing, so the property is left out
  // instead of being sent empty.
  trackPublishEvent(PAGE_NAME, { page_name: pageName, ...(entrance && { entrance }) })
}

/** The row of the phone that drivers report to, and the guide to it on the home tab. */
const REPORT_NUMBER_EVENTS = {
  shown: ['cargo_answering_number', PUBLISH_V2_PAGE],
  tapped: ['cargo_answering_number_click', PUBLISH_V2_PAGE],
  bookOpened: ['cargo_answering_number_icon_click', PUBLISH_V2_PAGE],
  chosen: ['cargo_answering_number_submit', PUBLISH_V2_PAGE],
  guideShown: ['cargo_answering_number_guide_popup', HOME_PAGE],
  guideFollowed: ['cargo_answering_number_guide_popup_add_click', HOME_PAGE],
}

export function trackReportNumberEvent(
  moment: keyof typeof REPORT_NUMBER_EVENTS,
  userTraceId: string,
  tmplType: PublishTemplateType = QUICK,
) {
  // The page address goes with the moment, not with where the call is made. A caller that names no
  // template is reported under the tab of `QUICK`.
  const [event, pageUrl] = REPORT_NUMBER_EVENTS[moment]
  trackPublishEvent(event, {
    page_name: PUBLISH_PAGE_LABEL,
    page_url: pageUrl,
    tab_name: TEMPLATES[tmplType].trackingName,
    user_trace_id: userTraceId,
  })
}
