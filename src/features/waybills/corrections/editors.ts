// The way to the page that corrects a loading or an unloading.
import type { NodeAttachment } from '@/api/waybills/waybill-nodes'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { isTmsBizWaybill } from '../model/kinds'
import { getInvoiceType } from '../model/readers'
import { handlingEditorPage } from '../pages'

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
  return handlingEditorPage.open({ trackNode: JSON.stringify(node) })
}
