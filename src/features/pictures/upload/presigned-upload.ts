/*
 * Takes a chosen file to the object storage: it may be shrunk first, then an upload address is
 * requested, the bytes are PUT there, and a viewing address is fetched for the resulting key. Each
 * network step puts its own name before the reason when it fails. `putFileToPresignedUrl` and
 * `fileExtensionOf` also serve uploads that arrange their own requests.
 */
import {
  getFileUrl,
  presignUpload,
  UPLOAD_STEP,
  type PresignedParams,
  type PresignedUploadModel,
} from '@/api/pictures/storage'
import { readFile, releaseFile } from '@/kit/files'
import { request } from '@/kit/network'
import { reasonOf } from '@/utils/failure'
import { compressImage, type CompressOptions } from './image-compression'

/** Pass on a chosen file unchanged: its blob address alone doesn't tell whether it is an image. */
export type UploadFile =
  string | { path?: string; tempFilePath?: string; url?: string; name?: string; type?: string }

/** Hears which share of the bytes has gone, from 0 to 1. */
export type ProgressListener = (share: number) => void

export interface PresignedUploadOptions {
  file: UploadFile
  presignedParams: PresignedParams
  /**
   * Applies to files with a known image extension; others go out as they are.
   */
  compress?: boolean
  compressOptions?: CompressOptions
  /**
   * Sent with the request for the viewing address; the stored bytes don't carry it.
   */
  watermarkText?: string
  onProgress?: ProgressListener
}

export interface UploadResult {
  ossKey: string
  fileName: string
  /** Empty when the platform has no address for it. */
  fileUrl: string
  persignedRes: PresignedUploadModel
}

const IMAGE_EXTENSIONS = 'jpg jpeg png gif webp bmp svg ico tiff tif avif'.split(' ')

/** Puts a file into the object storage. */
export async function uploadWithPresignedUrl(options: PresignedUploadOptions): Promise<UploadResult> {
  const { file, presignedParams, compress, compressOptions, watermarkText = '', onProgress } = options
  if (!presignedParams) {
    throw new Error('上传图片需配置 presignedUploadParams（含 businessType 预签名业务类型）')
  }
  if (!presignedParams.businessType?.trim()) {
    throw new Error('上传图片需配置 formData.businessType（预签名业务类型）')
  }
  // Throws before any request if the file has no usable path.
  const original = resolveUploadPath(file)
  // Judged by extension, so a bare blob address isn't shrunk even with `compress` set.
  const shrinks = compress && IMAGE_EXTENSIONS.includes(fileExtensionOf(file))
  const path = shrinks ? (await compressImage(original, compressOptions)).path : original

  // A name or suffix from the caller wins, even over the `jpg` of a shrunk picture.
  const named = presignedParams.fileName || presignedParams.fileSuffix
  // Whatever it was, what has been made smaller is a JPEG.
  const fileSuffix = path === original ? getUploadFileSuffix(file) : 'jpg'
  const params = named ? presignedParams : { ...presignedParams, fileSuffix }
  try {
    const persignedRes = await requestPresignedUpload(params, path, onProgress)
    const { ossKey, fileName } = persignedRes
    const fileUrl = await fetchUploadedFileUrl(ossKey, watermarkText)
    return { ossKey, fileName, fileUrl, persignedRes }
  } finally {
    // Releases the shrunk copy whether or not the upload succeeded. The original remains the
    // caller's, who may need it for another try.
    if (path !== original) releaseFile(path)
  }
}

function resolveUploadPath(file: UploadFile): string {
  const paths = typeof file === 'string' ? [file] : [file?.path, file?.tempFilePath, file?.url]
  // Blank texts are passed over: `{ path: ' ', tempFilePath: 'blob:1' }` gives `blob:1`.
  const path = paths.find(text => text?.trim())
  if (!path) throw new Error('无法获取 file 临时路径，请传入本地临时路径或包含 path/tempFilePath 的对象')
  return path
}

const getUploadFileSuffix = (file: UploadFile) => fileExtensionOf(file) || 'png'

/** In lower case, without the dot; empty when there is none. */
export function fileExtensionOf(file: UploadFile): string {
  // The name comes first because a blob path has no extension; the type is the last resort,
  // `image/png` giving `png`.
  if (typeof file !== 'string') {
    return (
      fileExtensionOf(file.name ?? '') ||
      fileExtensionOf(resolveUploadPath(file)) ||
      (file.type?.split('/').pop() ?? '')
    )
  }
  // The query goes first, or a slash inside it would be taken for the end of the folders.
  const name = file.replace(/[?#].*$/s, '').replace(/^.*[/\\]/s, '')
  // Needs a character before the dot: `IMG.1.JPG` gives `jpg`, `.env` gives nothing.
  return /.\.([^.]+)$/.exec(name)?.[1].toLowerCase() ?? ''
}

async function requestPresignedUpload(
  params: PresignedParams,
  path: string,
  onProgress?: ProgressListener,
): Promise<PresignedUploadModel> {
  // The same type is used for the presign request and the PUT, as a signature may cover it.
  const contentType = params.contentType || 'application/octet-stream'
  const { model } = await presignUpload({ ...params, contentType }).catch(error =>
    fail('预签名接口请求失败', error),
  )
  if (!model) throw new Error('预签名接口返回数据异常，缺少 model')
  const { uploadUrl, ossKey, fileName } = model
  // Checked before the PUT, so that nothing is stored that couldn't be named afterwards.
  if (!uploadUrl || !ossKey || !fileName) {
    throw new Error('预签名接口未返回完整的 uploadUrl、ossKey 或 fileName')
  }
  await putFileToPresignedUrl(path, uploadUrl, { contentType, onProgress }).catch(error =>
    fail('文件上传至 OSS 失败', error),
  )
  return { ...model, uploadUrl, ossKey, fileName }
}

/**
 * Returns `never`, so a `catch` that calls it leaves the awaited type as it was. The first error
 * is kept as `cause`.
 */
function fail(step: string, cause: unknown): never {
  throw new Error(`${step}: ${reasonOf(cause, '请求失败')}`, { cause })
}

interface PutOptions {
  contentType: string
  onProgress?: ProgressListener
  refusalText?: (status: number) => string
  /** For when the storage doesn't answer. */
  unansweredText?: string
}

export async function putFileToPresignedUrl(
  path: string,
  url: string,
  {
    contentType,
    onProgress,
    unansweredText,
    refusalText = status => `文件上传失败（HTTP ${status}）`,
  }: PutOptions,
) {
  // `readFile` is awaited before `request` is called, so a read failure bypasses the `catch` below
  // and keeps its own message instead of `unansweredText`.
  const { status } = await request({
    url,
    method: 'PUT',
    data: await readFile(path),
    header: { 'Content-Type': contentType },
    onProgress: onProgress && (({ loaded, total }) => onProgress(loaded / total)),
  }).catch((cause: unknown) => Promise.reject(unansweredText ? new Error(unansweredText, { cause }) : cause))
  // A refusal arrives as an ordinary answer with its status, so it has to be turned into an error
  // here.
  if (status < 200 || status > 299) throw new Error(refusalText(status))
}

async function fetchUploadedFileUrl(ossKey: string, watermarkText: string) {
  const { model } = await getFileUrl({ url: ossKey, watermarkText }, UPLOAD_STEP).catch(error =>
    fail('获取文件地址失败', error),
  )
  return (typeof model === 'string' ? model : model?.url) ?? ''
}
