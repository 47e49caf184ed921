import { randomUUID } from 'node:crypto'
import { fail, ok } from '../../answer'
import { area } from '../../area'

interface StoredFile {
  fileName: string
  contentType: string
  /** Missing until the bytes have been put to the presigned address. */
  bytes?: Uint8Array<ArrayBuffer>
}

/** Files lie in the object storage of the outside world; the platform hands out addresses to write and read them. */
const files = area({
  seed: () => ({ stored: new Map<string, StoredFile>() }),
  signedIn: {
    'S /file/get-presigned-upload-url': ({ state, text, outsideUrl }) => {
      if (!text('businessType')) return fail('缺少业务类型')
      const name = text('fileName') || `${randomUUID()}.${text('fileSuffix') || 'bin'}`
      const ossKey = `${text('businessType')}/${randomUUID()}/${name}`
      state.stored.set(ossKey, {
        fileName: name,
        contentType: text('contentType') || 'application/octet-stream',
      })
      return ok({ ossKey, fileName: name, uploadUrl: address(outsideUrl, ossKey) })
    },

    'S /file/get-url': ({ state, text, outsideUrl }) =>
      state.stored.get(text('url'))?.bytes
        ? ok({ url: address(outsideUrl, text('url')) })
        : fail('文件不存在'),

    'S /file/getUrls': ({ state, body, outsideUrl }) => {
      const keys = [body.urls ?? []].flat().map(String)
      const readable = keys.filter(key => state.stored.get(key)?.bytes)
      return ok(Object.fromEntries(readable.map(key => [key, address(outsideUrl, key)])))
    },
  },
})

const address = (outsideUrl: string, key: string) =>
  `${outsideUrl}/storage/${key.split('/').map(encodeURIComponent).join('/')}`

export default files
