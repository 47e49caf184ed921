/*
 * Reads the current weight, quantity and photos of one handling. With a loadNodeId they come from
 * the waybill's operation trace, otherwise from two parallel queries narrowed to the status.
 */
import { queryWaybillAttachmentList, queryWaybillOperateNodeTrace } from '@/api/waybills/waybill-nodes'
import { queryWaybillWeightInfo } from '@/api/waybills/waybills'
import type { HandlingToEdit } from '@/features/waybills/corrections/editors'
import { weighingOf } from '@/features/waybills/timeline/nodes'
import { isWeighed } from '@/features/waybills/timeline/operations'
import { isSameCode } from '@/utils/text'

/** The loading or unloading as the platform has it now. Rejects when a part of it can't be had. */
export async function loadHandling({ waybillId, status, loadNodeId }: HandlingToEdit) {
  if (loadNodeId) {
    const { model } = await queryWaybillOperateNodeTrace({ waybillId })
    // A recValidStatus of 0, empty or missing passes; any other number rules the record out.
    const done = model?.find(
      node => isWeighed(node) && isSameCode(node.loadNodeId, loadNodeId) && !Number(node.recValidStatus),
    )
    // When no record matches, weight and quantity are undefined and photos is empty; this doesn't
    // reject.
    return { weight: done?.oprtWt, quantity: done?.oprtCnt, photos: done?.attachmentList ?? [] }
  }
  const [weights, photos] = await Promise.all([
    queryWaybillWeightInfo({ waybillId }),
    queryWaybillAttachmentList({ waybillId }),
  ])
  // The attachment answer covers the whole waybill, so photos of other statuses are dropped here.
  return {
    ...weighingOf({ ...weights.model, waybillStatus: status }),
    photos: (photos.model ?? []).filter(photo => isSameCode(photo.wabillStatus, status)),
  }
}
