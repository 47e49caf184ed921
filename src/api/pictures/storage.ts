import { getDynamicWatermarkPlatformBaseUrl, post, type Operation } from '@/service'

export interface PresignedParams {
  businessType: string
  fileName?: string
  fileSuffix?: string
  contentType?: string
  [field: string]: unknown
}

export interface PresignedUploadModel {
  /** Where in the object storage the bytes are to be put. */
  uploadUrl: string
  ossKey: string
  fileName: string
}

// The upload calls these two by their addresses, and words their failures itself.
export const PRESIGN_UPLOAD_PATH = '/gateway/pvx-shipper/file/get-presigned-upload-url'
export type PresignUpload = Operation<PresignedParams, PresignedUploadModel>

export const FILE_URL_PATH = '/gateway/pvx-shipper/file/get-url'
/** `url` is the file's key. */
export const getFileUrl = post<
  { url: string; businessType?: string; watermarkText?: string },
  { url?: string } | string
>('shipper', '/file/get-url')
export type GetFileUrl = typeof getFileUrl

/** The watermark service has a host of its own. */
const watermarkService =
  <Body extends object, Model>(path: string) =>
  (body: Body) =>
    post<object, Model>('orch', path)(body, { baseUrl: getDynamicWatermarkPlatformBaseUrl() })

interface Watermark {
  businessType: string
  watermarkText: string
  imageWidth: number
  imageHeight: number
}

export const presignWatermarkUpload = watermarkService<
  Watermark & { additionalFolder: string; fileSuffix: string; contentType: string },
  Partial<PresignedUploadModel> | null
>('/file/watermark/presigned-upload-url')

export const generateWatermarkUrl = watermarkService<
  Watermark & { originalOssKey: string; fileName: string },
  { watermarkUrl?: string; processUrl?: string } | null
>('/file/watermark/generate-url')

/** Takes a form with the file, and answers with the file's address in a list. */
export const LOGISTICS_UPLOAD_PATH = '/gateway/upload/watermark/upload-image'
export type LogisticsUpload = Operation<{ file: File; attachmentEnum?: string }, string[]>
