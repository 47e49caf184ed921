import { APP_CONSTANTS } from '@/configs/app-constants'
import { getEnvBaseUrl } from '@/configs/environments'
import { getDynamicWatermarkPlatformBaseUrl, post } from '@/service'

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

/**
 * The field that uploads tells of a failure, whichever step it was in. Files lie in production's storage, whatever the
 * environment.
 */
export const UPLOAD_STEP = {
  baseUrl: getEnvBaseUrl('prod'),
  header: { platform: 'app', 'sys-type': APP_CONSTANTS.sysType },
} as const

export const presignUpload = post<PresignedParams, Partial<PresignedUploadModel> | null>(
  'shipper',
  '/file/get-presigned-upload-url',
  UPLOAD_STEP,
)

/** `url` is the file's key. */
export const getFileUrl = post<
  { url: string; businessType?: string; watermarkText?: string },
  { url?: string } | string | null
>('shipper', '/file/get-url')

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
export const postLogisticsImage = post<
  { file?: File; attachmentEnum?: string; [field: string]: unknown },
  string[]
>('logistics', '/upload/watermark/upload-image')
