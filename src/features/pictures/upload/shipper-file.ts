import { uploadWithPresignedUrl, type PresignedUploadOptions, type UploadFile } from './presigned-upload'

/** Puts a file into the shippers' storage of the current environment; a picture is made smaller first. */
export const uploadShipperFile = (options: PresignedUploadOptions) =>
  uploadWithPresignedUrl({ compress: true, ...options })

export const uploadPaymentVoucher = (
  file: UploadFile,
  {
    businessType = 'rdkOfflinePaymentVoucher',
    onProgress,
  }: Pick<PresignedUploadOptions, 'onProgress'> & { businessType?: string } = {},
) => uploadShipperFile({ file, presignedParams: { businessType }, onProgress })
