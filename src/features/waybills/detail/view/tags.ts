/*
 * Builds the tags of a waybill in a fixed order. A tag that doesn't apply keeps its place in the
 * list with an empty, false or undefined text, so whoever shows the list has to pass over those.
 */
import type { WaybillDetail } from '@/api/waybills/waybills'
import type { Tone } from '@/configs/codes'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { isConsigned, viewed } from '../../model/consigned'
import { isClctInvoiceWaybill, isFullProcessWaybill } from '../../model/kinds'
import * as labels from '../../model/labels'
import { getGoodsSourceService, getInvoiceType, getTmsFlag } from '../../model/readers'

function tmsLabelOf(waybill: WaybillDetail) {
  // A consigned waybill has its flag read from the field of its current shipper, any other through
  // getTmsFlag.
  const label = labels.getTmsFlagLabel(
    isConsigned(waybill) ? waybill.currentShipperTmsFlag : getTmsFlag(waybill),
  )
  return label && viewed(waybill, 'tmsFlag', label)
}

/**
 * The tone of the enquiry tag is worked out from the viewed code, not the raw one, so the colour
 * is under the same restriction as the text.
 */
export const tagsOf = (waybill: WaybillDetail): { text?: string | false; tone?: Tone }[] => [
  {
    text:
      waybill.enquiryType && viewed(waybill, 'enquiryType', labels.getEnquiryTypeLabel(waybill.enquiryType)),
    tone: enquiryTone(viewed(waybill, 'enquiryType', waybill.enquiryType)),
  },
  { text: viewed(waybill, 'invoiceType', labels.getInvoiceTypeLabel(getInvoiceType(waybill))) },
  { text: viewed(waybill, 'entrustType', labels.getEntrustTypeLabel(waybill.entrustType)) },
  { text: labels.getGoodsSourceScopeLabel(getGoodsSourceService(waybill)) },
  { text: tmsLabelOf(waybill) },
  { text: !isConsigned(waybill) && isClctInvoiceWaybill(waybill) && '司机成本票' },
  { text: isFullProcessWaybill(waybill) && '全流程' },
]
