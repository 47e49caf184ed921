import {
  generateWatermarkUrl,
  LOGISTICS_UPLOAD_PATH,
  presignWatermarkUpload,
  type LogisticsUpload,
} from '@/api/pictures/storage'
import { getImageSize, readFile, type ChosenFile } from '@/kit/files'
import { request } from '@/kit/network'
import { getDynamicLogisticsBaseUrl } from '@/service'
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
  const watermark = { businessType: photo.businessType || 'tms', watermarkText, imageWidth, imageHeight }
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
  const address = answer.model?.watermarkUrl || answer.model?.processUrl
  if (!address) throw new Error('生成水印地址失败')
  return { ...answer, model: [address] }
}

/** The same without a watermark. Resolves with a refusal too: look at `succeed`. */
export async function uploadLogisticsImage({ file, formData, onProgress }: Photo & { formData?: object }) {
  const { data } = await request<Awaited<ReturnType<LogisticsUpload>> | string>({
    url: getDynamicLogisticsBaseUrl() + LOGISTICS_UPLOAD_PATH,
    method: 'POST',
    file: { name: 'file', content: await readFile(file.path), fileName: file.name },
    data: { attachmentEnum: 'tms', ...formData, watermarkFlag: '0', watermark: ' ' },
    onProgress: ({ loaded, total }) => onProgress?.(loaded / total),
  })
  if (typeof data === 'string') throw new Error('解析响应数据失败')
  return data
}
