/*
 * Sends usage events that carry the page, the company and the account, and for a waybill its codes
 * as well. Waybill events build their properties from the given record, page events take the
 * company from the user store. The context functions at the end are bound to one storage key, so
 * that what one page saves can be used by a later one.
 */
import { accountTrackProps, trackContext } from '@/features/goods/tracking'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'

type TrackedWaybill = Partial<
  Record<
    | 'shipperCompanyId'
    | 'goodsId'
    | 'waybillId'
    | 'waybillStatus'
    | 'tmsFlag'
    | 'transportType'
    | 'invoiceType',
    string | number | null
  >
>

const BY_ROAD = '3'

/**
 * Takes undefined, too: the waybill's fields then go through asText as missing, and the transport
 * type falls back to 3.
 */
export const buildWaybillTrackProps = (waybill: TrackedWaybill | undefined, pageName: string) => ({
  page_name: pageName,
  shipper_id: asText(waybill?.shipperCompanyId),
  ...accountTrackProps(),
  fsrc_id: asText(waybill?.goodsId),
  waybill_id: asText(waybill?.waybillId),
  waybill_status: asText(waybill?.waybillStatus),
  waybill_type: asText(waybill?.tmsFlag),
  transport_type: asText(waybill?.transportType) || BY_ROAD,
  invoice_type: asText(waybill?.invoiceType),
})

/**
 * The extra properties are spread last and replace those of the waybill under the same name.
 */
export const trackWaybillEvent = (
  event: string,
  waybill: TrackedWaybill | undefined,
  pageName: string,
  extra: EventProperties = {},
) => trackEvent(event, { ...buildWaybillTrackProps(waybill, pageName), ...extra })

/** For what concerns no single waybill. */
export function trackPageEvent(event: string, pageName: string) {
  const { companyModel, tokenInfoModel } = useUserStore()
  // The chosen company comes before the one of the token, which counts when the first is null or
  // undefined.
  const company = companyModel?.companyId ?? tokenInfoModel?.companyId
  trackEvent(event, { page_name: pageName, shipper_id: asText(company), ...accountTrackProps() })
}

export const {
  save: saveWaybillTrackContext,
  read: readWaybillTrackContext,
  track: trackWithWaybillContext,
} = trackContext('QT_WAYBILL_TRACK_CONTEXT')
