import { uploadWithPresignedUrl, type PresignedUploadOptions } from './presigned-upload'

/** Puts a file into the shippers' storage; a picture is made smaller first. */
export const uploadShipperFile = (options: PresignedUploadOptions) =>
  uploadWithPresignedUrl({ compress: true, ...options })
