/*
 * Tests the presigned upload through the real service client, with only `fetch` and the
 * compression replaced. The fake `fetch` looks up a handler in `hosts`, which receives the decoded
 * body and the headers, so the tests can inspect what each host was sent. Three of the handlers
 * are mocks that a test can turn into failing ones; `beforeEach` restores them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { connectClient, type ClientHost } from '@/service'
import { uploadWithPresignedUrl, type PresignedUploadOptions } from './presigned-upload'

/**
 * The variable has to be set before the imported modules are evaluated, in case they read it while
 * loading.
 */
const PRODUCTION = vi.hoisted(() => {
  vi.stubEnv('VITE_PROD_BASE_URL', 'http://production')
  return 'http://production/gateway/pvx-shipper'
})
/**
 * Just `blob:photo` gets a new path; any other file comes back as it was, like a picture that is
 * small enough.
 */
const compressImage = vi.hoisted(() =>
  vi.fn(async (path: string) => ({ path: path === 'blob:photo' ? 'blob:small' : path })),
)
vi.mock('./image-compression', () => ({ compressImage }))

const model = { uploadUrl: 'http://store/put', ossKey: 'key-1', fileName: 'a.png' }
const presign = vi.fn()
const put = vi.fn()
const address = vi.fn()
/**
 * Builds a fresh `Response` per call, since a body can be read once.
 */
const succeeded = (model: unknown) => Response.json({ succeed: true, model })
/** The hosts that the app talks to, production's in every environment, and the phone's own files. */
const hosts: Record<string, (body: unknown, headers: Headers) => Response | Promise<Response>> = {
  '/file/get-presigned-upload-url': presign,
  'http://store/put': put,
  '/file/get-url': address,
  'blob:photo': () => new Response('original'),
  'blob:icon': () => new Response('icon'),
  'blob:small': () => new Response('compressed'),
}

beforeEach(() => {
  // The environment is `uat` on purpose: requests must still go to production's address to find a
  // handler.
  connectClient({ environment: () => 'uat', token: () => 'T', account: () => 'A' } as ClientHost)
  vi.stubGlobal('fetch', async (url: string, { body, headers }: RequestInit = {}) => {
    // JSON text is parsed, while a file's content is read as text, so that `compressed` and
    // `original` can be told apart.
    const sent =
      typeof body === 'string' ? (JSON.parse(body) as unknown) : await (body as Blob | undefined)?.text()
    // An address without a handler rejects as `fetch` does when the network fails.
    return (
      hosts[url.replace(PRODUCTION, '')]?.(sent, new Headers(headers)) ??
      Promise.reject(new TypeError('no such host'))
    )
  })
  presign.mockReset().mockImplementation(() => succeeded(model))
  put.mockReset().mockImplementation(() => new Response(''))
  address.mockReset().mockImplementation(() => succeeded({ url: 'http://store/a.png' }))
  // Clears the calls but keeps the implementation, which `mockReset` might not.
  compressImage.mockClear()
})

const photo = { path: 'blob:photo', name: 'IMG.1.JPG', size: 8, type: 'image/jpeg' }
/**
 * `options` replaces `presignedParams` as a whole; nothing is merged inside it.
 */
const upload = (options: Partial<PresignedUploadOptions> = {}) =>
  uploadWithPresignedUrl({
    file: photo,
    presignedParams: { businessType: 'goods' },
    ...options,
  })

test('a photo goes to the storage, compressed, and its address comes back', async () => {
  const presignedParams = { businessType: 'goods', folder: 'f' }
  const result = await upload({ compress: true, presignedParams, watermarkText: '仅供认证' })

  expect(result).toEqual({
    ossKey: 'key-1',
    fileName: 'a.png',
    fileUrl: 'http://store/a.png',
    persignedRes: model,
  })
  const [params, headers] = presign.mock.lastCall!
  expect(params).toEqual({ ...presignedParams, fileSuffix: 'jpg', contentType: 'application/octet-stream' })
  expect(headers.get('sys-type')).toBe('46')
  const [content, storeHeaders] = put.mock.lastCall!
  expect(content).toBe('compressed')
  expect(storeHeaders.get('content-type')).toBe('application/octet-stream')
  // The platform's own headers must not travel to the storage.
  expect(storeHeaders.has('sys-type')).toBe(false)
  expect(address.mock.lastCall![0]).toEqual({ url: 'key-1', watermarkText: '仅供认证' })
  // The suffix was added to a copy, so the caller's object is unchanged.
  expect(presignedParams).not.toHaveProperty('fileSuffix')
})

// `large.png` turns into `jpg` because compression made a new file. The icon's extension comes
// from its type, and it stays `png` because its path didn't change. The last two reveal no
// extension: they count as no image, yet are sent as `png`.
test.each([
  [{ path: 'blob:photo', name: 'report.pdf' }, 'pdf', false],
  [{ path: 'blob:photo', name: 'large.png' }, 'jpg', true],
  [{ path: 'blob:icon', name: 'icon', type: 'image/png' }, 'png', true],
  [{ tempFilePath: 'blob:photo', path: ' ' }, 'png', false],
  ['blob:photo', 'png', false],
])('%j has the suffix %j and is an image: %j', async (file, fileSuffix, image) => {
  await upload({ file, compress: true })
  expect(presign.mock.lastCall![0]).toMatchObject({ fileSuffix })
  expect(compressImage).toHaveBeenCalledTimes(Number(image))
})

test('a file name makes the suffix needless, and the address may come as plain text', async () => {
  address.mockImplementation(() => succeeded('http://store/b.png'))
  const result = await upload({ presignedParams: { businessType: 'goods', fileName: 'b.png' } })
  expect(result.fileUrl).toBe('http://store/b.png')
  expect(presign.mock.lastCall![0]).not.toHaveProperty('fileSuffix')
})

/**
 * Returns a function instead of acting at once: the table is built before `beforeEach` resets the
 * mocks.
 */
const answer = (host: typeof presign, response: () => Response) => () =>
  void host.mockImplementation(response)
const nothing = () => {}

// Follows the order of the steps: the input, the presign request, its answer, the PUT and finally
// the address. A file that can't be read fails under the PUT step, as its content is first read
// there.
test.each<[string, () => void, Partial<PresignedUploadOptions>]>([
  [
    '上传图片需配置 formData.businessType（预签名业务类型）',
    nothing,
    { presignedParams: { businessType: ' ' } },
  ],
  ['无法获取 file 临时路径，请传入本地临时路径或包含 path/tempFilePath 的对象', nothing, { file: {} }],
  ['预签名接口请求失败: 请求失败', answer(presign, () => new Response('', { status: 500 })), {}],
  ['预签名接口请求失败: 缺少业务类型', answer(presign, () => Response.json({ message: '缺少业务类型' })), {}],
  ['预签名接口返回数据异常，缺少 model', answer(presign, () => succeeded(null)), {}],
  [
    '预签名接口未返回完整的 uploadUrl、ossKey 或 fileName',
    answer(presign, () => succeeded({ ...model, ossKey: '' })),
    {},
  ],
  ['文件上传至 OSS 失败: 读取文件失败', nothing, { file: 'blob:gone' }],
  ['文件上传至 OSS 失败: 文件上传失败（HTTP 403）', answer(put, () => new Response('', { status: 403 })), {}],
  ['获取文件地址失败: 请求失败', answer(address, () => new Response('', { status: 502 })), {}],
])('fails with "%s"', async (message, prepare, options) => {
  prepare()
  // An `Error` is compared by its whole message; a plain string would also accept a part of it.
  await expect(upload(options)).rejects.toThrow(new Error(message))
  if (message.includes('ossKey')) expect(put).not.toHaveBeenCalled()
})
