/*
 * Lists the tags that describe a waybill's kind, most of them by looking up the label of one of
 * its codes.
 */
import type { WaybillDetail } from '@/api/waybills/waybills'
import type { Tone } from '@/configs/codes'
import { enquiryTone } from '@/features/pricing/enquiry-tone'
import { isClctInvoiceWaybill, isFullProcessWaybill } from '@/features/waybills/model/kinds'
import * as labels from '@/features/waybills/model/labels'
import { getGoodsSourceService, getInvoiceType, getTmsFlag } from '@/features/waybills/model/readers'

/**
 * The list always has the same seven entries in this order. One that doesn't apply stays, with a
 * false or empty text, so whoever draws the tags must pass over it.
 */
export const tagsOf = (waybill: WaybillDetail): { text?: string | false; tone?: Tone }[] => [
  {
    text: waybill.enquiryType && labels.getEnquiryTypeLabel(waybill.enquiryType),
    tone: enquiryTone(waybill.enquiryType),
  },
  { text: labels.getInvoiceTypeLabel(getInvoiceType(waybill)) },
  { text: labels.getEntrustTypeLabel(waybill.entrustType) },
  { text: labels.getGoodsSourceScopeLabel(getGoodsSourceService(waybill)) },
  { text: labels.getTmsFlagLabel(getTmsFlag(waybill)) },
  { text: isClctInvoiceWaybill(waybill) && '司机成本票' },
  { text: isFullProcessWaybill(waybill) && '全流程' },
]
