/*
 * Uploads logistics photos in two ways. With a watermark, the photo is measured, put at a
 * presigned address, and then named by its key in a request for the marked copy. Without one, the
 * file's content goes straight to the platform in a single form post.
 */
import { generateWatermarkUrl, postLogisticsImage, presignWatermarkUpload } from '@/api/pictures/storage'
import { getImageSize, readFile, type ChosenFile } from '@/kit/files'
import { fileExtensionOf, putFileToPresignedUrl, type ProgressListener } from './presigned-upload'

interface Photo {
  file: ChosenFile
  onProgress?: ProgressListener
}

const contentType = 'application/octet-stream'

/** Has the platform write a text onto a photo. The answer's model holds the new picture's address. */
export async function uploadWatermarkedImage(
  photo: Photo & { businessType?: string; watermarkText?: string },
) {
  const { file, watermarkText = '', onProgress } = photo
  const { width: imageWidth, height: imageHeight } = await getImageSize(file.path)
  // Shared by both requests, so that they agree on text and dimensions.
  const watermark = { businessType: photo.businessType || 'tms', watermarkText, imageWidth, imageHeight }
  // `a.JPEG` becomes `jpg`, and so does a file whose name, path and type give no extension.
  const fileSuffix = fileExtensionOf(file).replace('jpeg', 'jpg') || 'jpg'

  const { model } = await presignWatermarkUpload({
    ...watermark,
    additionalFolder: '',
    fileSuffix,
    contentType,
  })
  if (!model?.uploadUrl || !model.ossKey) throw new Error('获取预签名上传地址失败')
  await putFileToPresignedUrl(file.path, model.uploadUrl, {
    contentType,
    onProgress,
    refusalText: status => `OSS 上传失败(${status})`,
  })

  const answer = await generateWatermarkUrl({
    ...watermark,
    originalOssKey: model.ossKey,
    fileName: model.fileName ?? '',
  })
  // `processUrl` counts only when `watermarkUrl` is empty.
  const address = answer.model?.watermarkUrl || answer.model?.processUrl
  if (!address) throw new Error('生成水印地址失败')
  // The answer's other fields stay, but `model` becomes a list of one address.
  return { ...answer, model: [address] }
}

/** The same without a watermark. */
export async function uploadLogisticsImage({ file, formData, onProgress }: Photo & { formData?: object }) {
  // `formData` may replace `attachmentEnum`, but not the two watermark fields, which are spread
  // after it.
  return postLogisticsImage(
    { attachmentEnum: 'tms', ...formData, watermarkFlag: '0', watermark: ' ' },
    {
      file: { name: 'file', content: await readFile(file.path), fileName: file.name },
      onProgress: ({ loaded, total }) => onProgress?.(loaded / total),
    },
  )
}
