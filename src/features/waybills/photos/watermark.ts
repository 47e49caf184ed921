import { fetchPicWatermark } from '@/api/waybills/waybill-corrections'
import { uploadWatermarkedImage } from '@/features/pictures/upload/logistics-photo'
import type { UploadAdapter } from '@/features/pictures/upload/useUpload'
import { asText } from '@/utils/text'

/** What is written onto the photos of a node; '' when it can't be had. */
export async function loadWatermarkText(busId: string) {
  const answer = await fetchPicWatermark({ busId }).catch(() => undefined)
  return asText([answer?.model].flat()[0])
}

/** For `ImageUpload`: uploads a photo of this node with its watermark. Such a photo is known by its address. */
export const createNodePhotoUploader =
  (busId: string): UploadAdapter =>
  async (file, { onProgress }) => {
    const watermarkText = await loadWatermarkText(busId)
    const [address] = (await uploadWatermarkedImage({ file, watermarkText, onProgress })).model
    return { ossKey: address, fileUrl: address, fileName: file.name }
  }
