/*
 * Uploads one photo for a loading or unloading node and returns its address as both the key and
 * the URL of the file. The node's id is settled first because both kinds of upload need it: one
 * loads the watermark text by it, the other sends it along with the form data. Without an id, or
 * without an address in the answer, the adapter throws, so its caller sees a failed upload.
 */
import { queryWaybillStatusSingle } from '@/api/waybills/waybill-nodes'
import { uploadLogisticsImage, uploadWatermarkedImage } from '@/features/pictures/upload/logistics-photo'
import type { UploadAdapter } from '@/features/pictures/upload/useUpload'
import { loadWatermarkText } from '@/features/waybills/photos/watermark'
import { toast } from '@/kit/toast'
import { formatDate } from '@/utils/dates'
import { reasonOf } from '@/utils/failure'
import { nodeIdOf, type NodePhotos } from './photos'

const NO_NODE = '无法识别业务ID，请稍后重试'

interface Target {
  waybillId: string
  waybillStatus: string
  hasWatermark: boolean
}

async function findNodeId({ waybillId, waybillStatus }: Target) {
  // A failed request is logged and becomes undefined, so it ends like an answer without an id: in
  // the toast and the throw below.
  const answer = await queryWaybillStatusSingle({ waybillId, waybillStatus }).catch((error: unknown) =>
    console.error('查询装卸节点失败', error),
  )
  const busId = nodeIdOf(answer?.model)
  if (busId) return busId
  toast.error(NO_NODE)
  throw new Error(NO_NODE)
}

/** Uploads a photo of this node, which is then known by its address. `time` is the node's, if it has one. */
export const uploadWaybillPhoto =
  (node: NodePhotos, target: Target, time: string): UploadAdapter =>
  async (file, { onProgress }) => {
    // The id is written back to the node, so later photos of that node skip the request. When the
    // search throws, the node stays without an id and the next photo searches again.
    const busId = (node.busId ||= await findNodeId(target))
    const answer = await (target.hasWatermark
      ? uploadWatermarkedImage({
          file,
          onProgress,
          watermarkText: (await loadWatermarkText(busId)) || '水印',
        })
      : uploadLogisticsImage({
          file,
          onProgress,
          formData: { waybillId: target.waybillId, busId, watermarkDate: time || formatDate(Date.now()) },
        }))
    const address = answer.model?.[0]
    if (!address) throw new Error(reasonOf(answer, '上传失败'))
    return { ossKey: address, fileUrl: address, fileName: file.name }
  }
