// The photos of the loading and the unloading: how the stored ones are sorted in, and what has changed since.
import type { AttachmentCommandItem } from '@/api/receiving/modification'
import type { NodeAttachment, WaybillStatusNode } from '@/api/waybills/waybill-nodes'
import { WaybillStatus } from '@/configs/trade-codes'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { categoryOf, NodeAttachmentCategory } from '@/features/waybills/photos/kinds'
import { isFileOf, nodeIdOf } from '@/features/waybills/photos/upload'
import { numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'

const { WEIGHING, VEHICLE, OTHER } = NodeAttachmentCategory

export const NODE_STATUSES = { load: WaybillStatus.LOADED, unload: WaybillStatus.UNLOADED }
export const VEHICLE_TITLE = '车牌照+货物照片+司机'

/** A stored photo carries its record along, so it never has to be found again by a key that may be empty. */
export interface ModifyPhoto extends ImageUploadItem {
  stored?: NodeAttachment
}

export interface NodePhotos {
  /** The node's id; '' until it is known. */
  busId: string
  lists: Record<NodeAttachmentCategory, ModifyPhoto[]>
  /** What the platform has told, and what has been sent since: without an answer it may be there, too. */
  loaded: ModifyPhoto[]
}

const toModifyPhoto = (stored: NodeAttachment): ModifyPhoto => ({
  attachmentOssKey: asText(stored.orgAttachmentUrl),
  url: asText(stored.attachmentUrl),
  attachmentName: asText(stored.name),
  stored,
})

/** A photo belongs to the node that it names, and only without such names to the node of its status. */
export function groupPhotos(side: Side, nodes: WaybillStatusNode[], files: NodeAttachment[]): NodePhotos {
  const isOfSide = ({ wabillStatus }: Pick<NodeAttachment, 'wabillStatus'>) =>
    isSameCode(wabillStatus, NODE_STATUSES[side])
  const busId = nodeIdOf(nodes.find(isOfSide))
  const own = files.filter(file => (busId && file.busId ? isSameCode(file.busId, busId) : isOfSide(file)))
  const listOf = (category: NodeAttachmentCategory) =>
    own.filter(file => categoryOf(file) === category).map(toModifyPhoto)
  return {
    busId,
    lists: { [WEIGHING]: listOf(WEIGHING), [VEHICLE]: listOf(VEHICLE), [OTHER]: listOf(OTHER) },
    loaded: own.map(toModifyPhoto),
  }
}

export const photosIn = ({ lists }: NodePhotos) =>
  [WEIGHING, VEHICLE, OTHER].flatMap(attachmentType =>
    lists[attachmentType].map(photo => ({ ...photo, attachmentType })),
  )

export const photoTitle = (side: Side, category: NodeAttachmentCategory) =>
  SIDE_WORDS[side] + (category === WEIGHING ? '磅单' : VEHICLE_TITLE)

export function photoChanges(node: NodePhotos, waybillId: string, watermarkTime?: string) {
  const asItem = ({ stored, ...photo }: ModifyPhoto): AttachmentCommandItem => ({
    attachmentId: asText(stored?.attachmentId) || photo.attachmentOssKey,
    attachmentType: asText(stored?.attachmentType),
    attachmentUrl: photo.attachmentOssKey,
    attachmentNo: numberOf(stored?.attachmentNo),
    busId: asText(stored?.busId) || node.busId,
    name: photo.attachmentName || '图片',
    waybillId,
    waybillAttachmentStatus: '1',
  })
  const current = photosIn(node)
  const isKept = (id: string) => current.some(({ stored }) => stored?.attachmentId === id)
  return {
    inserted: current.flatMap(({ attachmentType, ...photo }, attachmentNo) =>
      photo.stored ? [] : { ...asItem(photo), attachmentType, attachmentNo, watermarkTime },
    ),
    deleted: node.loaded
      .filter(({ stored }) => stored?.attachmentId && !isKept(stored.attachmentId))
      .map(asItem),
  }
}

/** Takes note of what goes out, so that it can be deleted even if no answer comes. */
export function noteSent(node: NodePhotos) {
  const added = Object.values(node.lists).flat()
  node.loaded.push(...added.filter(photo => !photo.stored && !node.loaded.includes(photo)))
}

/** Takes note of what has been saved meanwhile, so that it is no change any more. `files` are the waybill's now. */
export function noteSaved(node: NodePhotos, files: NodeAttachment[]) {
  for (const photo of node.loaded) photo.stored ??= files.find(file => isFileOf(photo, file))
  node.loaded = node.loaded.filter(
    ({ stored }) => !stored || files.some(file => file.attachmentId === stored.attachmentId),
  )
}
