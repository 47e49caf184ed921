/*
 * Opens the evaluation page of a waybill in a web view. The sender's evaluation status both picks
 * the title and travels to the page, where it goes by the name `evalStatus`.
 */
import { openWebView } from '@/features/h5/open-web-view'
import { getActivityH5Url } from '@/service'
import { getEvaluateTitle } from './evaluation-texts'
import type { ActedWaybill } from './step'

export function openEvaluation(waybill: ActedWaybill) {
  const { waybillId, senderEvalStatus, waybillSource, waybillStatus, freightPaymentStatus } = waybill
  return openWebView({
    url: getActivityH5Url('WAYBILL_EVALUATE'),
    isToken: true,
    title: getEvaluateTitle(senderEvalStatus),
    otherParams: {
      waybillId,
      evalStatus: senderEvalStatus,
      waybillSource,
      waybillStatus,
      freightPaymentStatus,
    },
  })
}
