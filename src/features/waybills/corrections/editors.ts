// The ways to the pages that correct a waybill's history, and how those tell of what they have saved.
import type { Refusal } from '@/api/waybills/waybill-corrections'
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { LOSS_TON_FUNC_ID, NODE_ATTACHMENT_FUNC_ID } from '@/configs/function-ids'
import { withPermission } from '@/features/account/usePermission'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { isTmsBizWaybill } from '../model/kinds'
import { getInvoiceType } from '../model/readers'

export const REFRESH_TRACKING = 'waybill-kp-refresh-tracking'
export const REFRESH_LOSS = 'waybill-kp-refresh-loss'

/** False when a correction was refused or has failed. The user has been told why. */
export async function isAccepted(request: Promise<{ model?: Refusal }>) {
  const answer = await request.catch(() => undefined)
  const refusal = Array.isArray(answer?.model) && answer.model[0]
  if (refusal) toast.show(refusal)
  return Boolean(answer) && !refusal
}

/** A loading or an unloading, as it stands. Weights are in kg. */
export interface Handling {
  /** "410" or "420". */
  status: string
  /** The stop, when the waybill has several. */
  loadNodeId?: string
  weight?: number
  quantity?: number
  photos: NodeAttachment[]
  pricingMethod?: string
  /** What the vehicle may carry. */
  ratedLoad?: number
}

export interface HandlingToEdit extends Handling {
  waybillId: string
  invoiceType: number
  isTms: boolean
}

export function openHandlingEditor(waybillId: string, waybill: WaybillDetail, handling: Handling) {
  const node: HandlingToEdit = {
    ...handling,
    waybillId,
    invoiceType: getInvoiceType(waybill),
    isTms: isTmsBizWaybill(waybill),
  }
  return navigateTo(
    buildUrlWithQuery('/subs/waybill/waybill-loading-and-unloading-editor/index', {
      trackNode: JSON.stringify(node),
    }),
  )
}

export type NodeEditorQuery = Partial<
  Record<
    'waybillId' | 'waybillStatus' | 'operatorTime' | 'wabillStatusId' | 'invoiceType' | 'networkMainBodyId',
    string
  >
>

export const openNodeEditor = withPermission(NODE_ATTACHMENT_FUNC_ID, (query: NodeEditorQuery) =>
  navigateTo(buildUrlWithQuery('/subs/waybill/waybill-tracking-node-editor/index', query)),
)

export const openLossEditor = withPermission(
  LOSS_TON_FUNC_ID,
  (waybillId: string, latestTrackingStatus: number) =>
    navigateTo(
      buildUrlWithQuery('/subs/waybill/waybill-loss-ton-editor/index', { waybillId, latestTrackingStatus }),
    ),
)
