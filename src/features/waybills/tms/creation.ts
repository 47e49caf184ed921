// What the two steps of creating a TMS waybill, and the pages around them, hand to each other.
import { asText } from '@/utils/text'

/** From scratch, from another waybill, from a carrier order, or to change one. */
export type TmsCreateScene = 'manual' | 'resend' | 'carrier' | 'edit'

/** Only these offer the invoice for the driver's costs. */
export const isManualOrResendScene = (scene: TmsCreateScene) => scene === 'manual' || scene === 'resend'

export const TMS_CAPACITY_REFRESH_KEY = 'tms_create_capacity_refresh_v1'
export const TMS_RESEND_STEP2_PREFILL_KEY = 'tms_resend_step2_prefill_v1'
export const TMS_STEP2_DRAFT_KEY = 'tms_step2_draft_v1'
export const TMS_RESTORE_STEP1_KEY = 'tms_restore_step1_session_v1'

/** Who or what has just been added, for the second step to choose. */
export type CapacityRefreshRecord =
  { type: 'driver'; phone: string } | { type: 'vehicle' | 'trailer'; plateNo: string }

/** A waybill that is being changed has a draft of its own. */
export const tmsStep2DraftKey = (waybillId?: string) =>
  [TMS_STEP2_DRAFT_KEY, asText(waybillId)].filter(Boolean).join('_')
