/*
 * Keeps files in a map from key to file, and turns keys into addresses and back. A presigned
 * upload takes two steps: `presign` stores name and type under a key and gives out the address,
 * and the bytes join that entry later. Until then the handlers that look the file up answer as if
 * it weren't there. Watermarked pictures and logistics images are stored together with their
 * bytes. Other areas share the same map through `of(files).stored`.
 */
import { randomUUID } from 'node:crypto'
import type { getFileUrls } from '../../../src/api/pictures/attachments'
import type {
  generateWatermarkUrl,
  getFileUrl,
  postLogisticsImage,
  PresignedParams,
  presignUpload,
  presignWatermarkUpload,
} from '../../../src/api/pictures/storage'
import { fail, ok } from '../../answer'
import { area, type Call } from '../../area'
import { drawGoodsPhoto } from '../../outside/pictures/goods-photos'
import { drawRoadPhoto } from '../../outside/pictures/road-photos'
import { withWatermark } from './watermark'

interface StoredFile {
  fileName: string
  contentType: string
  /** Missing until the bytes have been put to the presigned address. */
  bytes?: Uint8Array<ArrayBuffer>
}

interface Storage {
  stored: Map<string, StoredFile>
}

/** Files lie in the object storage of the outside world; the platform hands out addresses to write and read them. */
const files = area<Storage>({ seed: () => ({ stored: new Map() }) })

/**
 * Encodes the parts of the key one by one, so the slashes between them stay: `a b/c.pdf` becomes
 * `a%20b/c.pdf`.
 */
export const addressOf = (outsideUrl: string, key: string) =>
  `${outsideUrl}/storage/${key.split('/').map(encodeURIComponent).join('/')}`

/** The other way round. A key stays as it is. */
export function keyOf(outsideUrl: string, address: string) {
  const storage = `${outsideUrl}/storage/`
  // The key was split at its slashes before encoding, so decoding the rest in one go gives the
  // same key back.
  return address.startsWith(storage) ? decodeURIComponent(address.slice(storage.length)) : address
}

/** What was uploaded, or what the sandbox's drivers and shippers have photographed. */
export function fileAt({ stored }: Storage, key: string): StoredFile | undefined {
  // The drawings are asked first: a key that one of them answers doesn't reach the map, even if a
  // file is stored under it.
  const photo = drawRoadPhoto(key) ?? drawGoodsPhoto(key)
  if (!photo) return stored.get(key)
  return { fileName: 'photo.svg', contentType: 'image/svg+xml', bytes: new TextEncoder().encode(photo) }
}

function keep({ stored }: Storage, folder: string, file: StoredFile) {
  // The random folder keeps two files of the same name apart, while the address still ends in the
  // file's name.
  const key = `${folder}/${randomUUID()}/${file.fileName}`
  stored.set(key, file)
  return key
}

/** The platform's own resources lie at fixed addresses, where a new one takes the place of the old. */
function keepResource({ stored }: Storage, folder: string, file: StoredFile) {
  const key = `rdk/platformResource/${folder}/${file.fileName}`
  // The old entry is spread first. `presign` sends no `bytes`, so the old ones stay readable under
  // the new name and type until others are put.
  stored.set(key, { ...stored.get(key), ...file })
  return key
}

type Wanted = Pick<PresignedParams, 'businessType' | 'fileName' | 'fileSuffix' | 'contentType'> & {
  additionalFolder?: unknown
}

function presign({ state, body, outsideUrl }: Pick<Call<Storage, Wanted>, 'state' | 'body' | 'outsideUrl'>) {
  if (!body.businessType) return fail('缺少业务类型')
  // With `||` an empty name counts as missing too. The suffix `png` then gives a random name
  // ending in `.png`, and no suffix gives `.bin`.
  const fileName = body.fileName || `${randomUUID()}.${body.fileSuffix || 'bin'}`
  const contentType = body.contentType || 'application/octet-stream'
  const file = { fileName, contentType }
  const ossKey =
    body.businessType === 'rdkPlatformResource'
      ? keepResource(state, String(body.additionalFolder), file)
      : keep(state, body.businessType, file)
  return { ...ok(), model: { ossKey, fileName, uploadUrl: addressOf(outsideUrl, ossKey) } }
}

files.on<typeof presignUpload>('S /file/get-presigned-upload-url', presign)
files.on<typeof presignWatermarkUpload>('/hqzn-orch-platform/file/watermark/presigned-upload-url', presign)

files.on<typeof getFileUrl>('S /file/get-url', ({ state, text, outsideUrl }) =>
  fileAt(state, text('url'))?.bytes ? ok({ url: addressOf(outsideUrl, text('url')) }) : fail('文件不存在'),
)

files.on<typeof getFileUrls>('S /file/getUrls', ({ state, body, outsideUrl }) => {
  // A key without bytes is left out and doesn't fail the request: of two keys with one upload
  // unfinished, the answer holds one address.
  const readable = (body.urls ?? []).filter(key => fileAt(state, key)?.bytes)
  return ok(Object.fromEntries(readable.map(key => [key, addressOf(outsideUrl, key)])))
})

files.on<typeof generateWatermarkUrl>(
  '/hqzn-orch-platform/file/watermark/generate-url',
  ({ state, body, outsideUrl }) => {
    // Asks the map and not `fileAt`, so the original has to be a stored file and can't be a drawn
    // photo.
    const photo = state.stored.get(body.originalOssKey)?.bytes
    if (!photo) return fail('文件不存在')
    const key = keep(state, body.businessType, {
      fileName: 'watermarked.svg',
      contentType: 'image/svg+xml',
      bytes: withWatermark(photo, body.watermarkText, Number(body.imageWidth), Number(body.imageHeight)),
    })
    return ok({ watermarkUrl: addressOf(outsideUrl, key) })
  },
)

files.on<typeof postLogisticsImage>(
  '/gateway/upload/watermark/upload-image',
  async ({ state, body, outsideUrl }) => {
    const { file, attachmentEnum = 'tms' } = body
    // The optional chain refuses a missing file as well, before `arrayBuffer` is called on it.
    if (!file?.type?.startsWith('image/')) return fail('请上传图片')
    const bytes = new Uint8Array(await file.arrayBuffer())
    const key = keep(state, attachmentEnum, { fileName: file.name, contentType: file.type, bytes })
    return ok([addressOf(outsideUrl, key)])
  },
)

export default files
