/*
 * Checks the file names taken from addresses, and what the user is told when a download works or
 * fails. Reading and saving files is mocked: an address with "missing" in it fails, and saved
 * names are collected in `saved`.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { phoneLoading } from '@/kit/feedback'
import { shownToast } from '@/kit/toast'
import { downloadFile, fileNameFromUrl, saveImageToAlbum } from './download'

const saved = vi.hoisted((): string[] => [])
vi.mock('@/kit/files', () => ({
  readFile: async (url: string) =>
    url.includes('missing') ? Promise.reject(new Error('404')) : new Blob(['x']),
  saveFile: (_: Blob, name: string) => saved.push(name),
}))

beforeEach(() => {
  setActivePinia(createPinia())
  // Emptied in place, because the mock pushes into this same array.
  saved.length = 0
})

// The second address decodes to dots, slashes and a control character around "etc"; without the
// separators "....etc.pdf" is left, and dropping the leading dots gives "etc.pdf".
test.each([
  ['https://a.cn/x/%E4%BF%9D%E5%8D%95.pdf?sign=a/b', '保单.pdf'],
  ['https://a.cn/x/..%2F..%5Cetc%00.pdf', 'etc.pdf'],
  ['https://a.cn/x/', 'file'],
  ['https://a.cn', 'file'],
])('%s is saved as %s', (url, name) => {
  expect(fileNameFromUrl(url)).toBe(name)
})

test('a download that fails says so and saves nothing', async () => {
  expect(await downloadFile('https://a.cn/missing.pdf')).toBe(false)
  // The loading sign must be gone after a failure, too.
  expect([shownToast.value?.text, phoneLoading.value, saved]).toEqual(['下载失败', undefined, []])
})

test.each([
  ['https://a.cn/回单.jpg', '已保存到相册', ['回单.jpg']],
  ['https://a.cn/missing.jpg', '图片下载失败', []],
  [' ', '图片地址无效', []],
])('saving "%s" tells %s', async (address, text, files) => {
  await saveImageToAlbum(address)
  expect([shownToast.value?.text, saved]).toEqual([text, files])
})
