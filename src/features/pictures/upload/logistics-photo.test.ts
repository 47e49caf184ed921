/*
 * Checks the watermark upload step by step, with the platform's calls and the network faked.
 * `putFileToPresignedUrl` runs for real, so a refused status travels through it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { uploadWatermarkedImage } from './logistics-photo'

/**
 * Hoisted because `vi.mock` factories move above the imports and would otherwise meet these names
 * too early.
 */
const { presign, put, generate } = vi.hoisted(() => ({ presign: vi.fn(), put: vi.fn(), generate: vi.fn() }))
vi.mock('@/api/pictures/storage', () => ({ presignWatermarkUpload: presign, generateWatermarkUrl: generate }))
vi.mock('@/kit/network', () => ({ request: put }))
vi.mock('@/kit/files', () => ({
  getImageSize: async () => ({ width: 4, height: 3 }),
  readFile: async () => 'bytes',
}))

// Sets the good answers anew, so that a failing answer from one case doesn't reach the next.
beforeEach(() => {
  presign.mockResolvedValue({ model: { uploadUrl: 'http://store/put', ossKey: 'key' } })
  put.mockResolvedValue({ status: 200 })
  generate.mockResolvedValue({ succeed: true, model: { processUrl: 'http://store/marked' } })
})

const upload = () =>
  uploadWatermarkedImage({
    file: { path: 'blob:1', name: 'a.JPEG', size: 1, type: '' },
    watermarkText: '苏E12345',
  })

test('the photo is stored, and the address of its marked copy comes back', async () => {
  expect(await upload()).toEqual({ succeed: true, model: ['http://store/marked'] })
  const watermark = { businessType: 'tms', watermarkText: '苏E12345', imageWidth: 4, imageHeight: 3 }
  expect(presign.mock.lastCall![0]).toMatchObject({ ...watermark, fileSuffix: 'jpg' })
  // The presign answer above names no file, hence the empty `fileName`.
  expect(generate).toHaveBeenCalledWith({ ...watermark, originalOssKey: 'key', fileName: '' })
})

test.each([
  ['获取预签名上传地址失败', presign, { model: { uploadUrl: 'http://store/put' } }],
  ['OSS 上传失败(403)', put, { status: 403 }],
  ['生成水印地址失败', generate, { model: {} }],
])('fails with "%s"', async (message, step, answer) => {
  // Spoils one step; those before it still succeed.
  step.mockResolvedValue(answer)
  await expect(upload()).rejects.toThrow(message)
})
