import { fetchPicWatermark } from '@/api/waybills/waybill-corrections'
import {
  queryWaybillStatusSingle,
  type NodeAttachment,
  type WaybillStatusNode,
} from '@/api/waybills/waybill-nodes'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { uploadLogisticsImage, uploadWatermarkedImage } from '@/features/pictures/upload/logistics-photo'
import type { UploadAdapter } from '@/features/pictures/upload/useUpload'
import { formatDate } from '@/utils/dates'
import { asText } from '@/utils/text'

/** A photo can't be stored before its node is known. Its message is for the user. */
export class UnknownNode extends Error {}

export const nodeIdOf = (node?: WaybillStatusNode | null) =>
  asText([node?.wabillStatusId, node?.wabillStatusID, node?.busId, node?.id].find(asText))

interface Target {
  waybillId: string
  waybillStatus: string
  hasWatermark: boolean
  /** The node's, if it has one. */
  time?: string
  /** What is written where the platform has no text. */
  plainWatermark?: string
}

async function findNodeId({ waybillId, waybillStatus }: Target) {
  if (!waybillId) throw new UnknownNode('缺少运单ID')
  const answer = await queryWaybillStatusSingle({ waybillId, waybillStatus }).catch((error: unknown) =>
    console.error('查询装卸节点失败', error),
  )
  const busId = nodeIdOf(answer?.model)
  if (!busId) throw new UnknownNode('无法识别业务ID，请稍后重试')
  return busId
}

/** The platform keeps an uploaded photo under its address, or under the key within that. */
export function isFileOf({ attachmentOssKey: address }: ImageUploadItem, file: NodeAttachment) {
  const key = asText(file.orgAttachmentUrl || file.attachmentUrl).split('?')[0]
  return key !== '' && address.split('?')[0].endsWith(key)
}

/** What is written onto the photos of a node; '' when it can't be had. */
async function loadWatermarkText(busId: string) {
  const answer = await fetchPicWatermark({ busId }).catch(() => undefined)
  return asText([answer?.model].flat()[0])
}

/** For `PhotoField`: uploads a photo, which is then known by its address. A node without an id is given its own. */
export const createNodePhotoUploader =
  (node: { busId: string }, target: Target): UploadAdapter =>
  async (file, { onProgress }) => {
    const { waybillId, hasWatermark, time, plainWatermark = '' } = target
    const busId = (node.busId ||= await findNodeId(target))
    const { model } = await (hasWatermark
      ? uploadWatermarkedImage({
          file,
          onProgress,
          watermarkText: (await loadWatermarkText(busId)) || plainWatermark,
        })
      : uploadLogisticsImage({
          file,
          onProgress,
          formData: { waybillId, busId, watermarkDate: time || formatDate(Date.now()) },
        }))
    const address = model?.[0]
    if (!address) throw new Error('上传失败')
    return { ossKey: address, fileUrl: address, fileName: file.name }
  }
