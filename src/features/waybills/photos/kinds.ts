// The kinds of a node's photos, and how many of each it holds.
import { WaybillStatus } from '@/configs/trade-codes'
import { isSameCode } from '@/utils/text'

/** A photo's `attachmentType`: the weighbridge ticket; plate, cargo and driver; all else. */
export const NodeAttachmentCategory = { WEIGHING: '1', VEHICLE: '2', OTHER: '13' } as const
export type NodeAttachmentCategory = (typeof NodeAttachmentCategory)[keyof typeof NodeAttachmentCategory]
const { WEIGHING, VEHICLE, OTHER } = NodeAttachmentCategory

export const PHOTO_FORMATS = ['jpg', 'jpeg', 'png']
/** Of all kinds together, unless the platform sets another. */
export const NODE_PHOTO_LIMIT = 17

export const VEHICLE_PHOTO_TITLE = '车牌照+货物+司机'

/** A type that has no name here counts as an other photo. */
export const categoryOf = ({ attachmentType }: { attachmentType?: unknown }): NodeAttachmentCategory =>
  [WEIGHING, VEHICLE].find(category => isSameCode(attachmentType, category)) ?? OTHER

/** "卸货" at the unloading node, else "装货". */
export const deedAt = (status: unknown) => (isSameCode(status, WaybillStatus.UNLOADED) ? '卸货' : '装货')

/** How many more photos of a kind a node takes that holds these. It has one ticket and one photo of the vehicle. */
export function roomFor(
  category: NodeAttachmentCategory,
  held: readonly { attachmentType?: unknown }[],
  limit = NODE_PHOTO_LIMIT,
) {
  const room = Math.max(0, limit - held.length)
  if (category === OTHER) return room
  return held.some(photo => categoryOf(photo) === category) ? 0 : Math.min(room, 1)
}
