import { FILE_URL_PATH, PRESIGN_UPLOAD_PATH } from '@/api/pictures/storage'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { getDynamicBaseUrl } from '@/service'
import { uploadWithPresignedUrl, type PresignedUploadOptions, type UploadFile } from './presigned-upload'

type Options = Omit<PresignedUploadOptions, 'presignedUploadUrl' | 'getFileUrl' | 'header'>

/** Puts a file into the shippers' storage of the current environment; a picture is made smaller first. */
export const uploadShipperFile = (options: Options) =>
  uploadWithPresignedUrl({
    compress: true,
    ...options,
    presignedUploadUrl: getDynamicBaseUrl() + PRESIGN_UPLOAD_PATH,
    getFileUrl: getDynamicBaseUrl() + FILE_URL_PATH,
    header: { platform: 'app', 'sys-type': APP_CONSTANTS.sysType },
  })

export const uploadPaymentVoucher = (
  file: UploadFile,
  {
    businessType = 'rdkOfflinePaymentVoucher',
    onProgress,
  }: Pick<Options, 'onProgress'> & { businessType?: string } = {},
) => uploadShipperFile({ file, presignedParams: { businessType }, onProgress })
