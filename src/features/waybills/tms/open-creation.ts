import { tmsWaybillPage } from '@/features/orders/pages'
import { storage } from '@/kit/storage'
import { TMS_RESEND_STEP2_PREFILL_KEY, TMS_STEP2_DRAFT_KEY } from './creation'

const DRAFT_KEYS = [
  'tms_step1_data',
  'tms_step1_shipping_info',
  'tms_new_goods',
  TMS_RESEND_STEP2_PREFILL_KEY,
  TMS_STEP2_DRAFT_KEY,
]

/** The form of the transport management, without what an earlier visit has left: blank, to edit, or to send again. */
export function openTmsCreation(query: { waybillId?: string; resendFromWaybillId?: string } = {}) {
  for (const key of DRAFT_KEYS) storage.remove(key)
  return tmsWaybillPage.open(query)
}
