/*
 * Checks how an image field takes chosen pictures through checking, compression and upload into
 * its list. The album, the compression and the upload are mocked, so each test sets the names to
 * choose and decides how `send` answers. What the user sees is read from the toast and the message
 * store, and what has arrived from the keys in `items`.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import type { ChosenFile } from '@/kit/files'
import { shownToast, toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { compressImage } from '../upload/image-compression'
import { useImageList, type ImageListOptions, type ImageUploadItem } from './useImageList'

/**
 * Hoisted, since the mock factories run before the other constants of the module exist.
 */
const album = vi.hoisted(() => ({ names: [] as string[] }))
vi.mock('@/kit/files', () => ({
  // 9e6 bytes are above the 5M limit, so a picture passes only once compression has brought it
  // down to 9e5; a "huge" one stays at 9e6 and is refused.
  chooseImages: async () => album.names.map(name => ({ name, path: name, size: 9e6, type: '' })),
  getImageSize: async () => ({}),
  releaseFile: () => {},
}))
vi.mock('../upload/image-compression', () => ({
  compressImage: vi.fn(async (path: string) => ({ path, afterSize: path.startsWith('huge') ? 9e6 : 9e5 })),
}))

const send = vi.fn()
const told = () => shownToast.value?.text

beforeEach(() => {
  setActivePinia(createPinia())
  // The toast outlives the fresh store, and one test expects that nothing was told.
  toast.close()
  // Some tests replace the implementation, so it is set anew each time.
  send.mockReset().mockImplementation(async ({ name }: ChosenFile) => ({ ossKey: name, fileUrl: `/${name}` }))
})

function field(names: string[], options: ImageListOptions = {}) {
  album.names = names
  const items = ref<ImageUploadItem[]>([])
  // The scope stands in for the component that owns the field; stopping it means that the field is
  // gone.
  const scope = effectScope()
  const list = scope.run(() =>
    useImageList(items, { maxCount: 5, presignedUploadAdapter: send, ...options }),
  )!
  return { ...list, scope, keys: () => items.value.map(item => item.attachmentOssKey) }
}

// One bad picture stops the whole batch: `a.jpg` would pass once it is smaller, yet it isn't sent
// either.
test.each([
  [['a.jpg', 'huge.jpg'], {}, '图片大小不得大于5M'],
  [['a.JPG', 'b'], { allowedFormats: ['jpg', 'png'] }, '仅支持 jpg、png 格式的图片'],
])('of %j nothing is sent', async (names, options, text) => {
  await field(names, options).choose('album')
  expect(told()).toBe(text)
  expect(send).not.toHaveBeenCalled()
})

test.each([
  ['retry', ['a.jpg', 'b.jpg', 'c.jpg']],
  ['giveUp', ['a.jpg', 'c.jpg']],
] as const)('a failure halts the batch, and %s takes it up again', async (way, arrived) => {
  // The two single answers are used up first, for a and b; later calls fall back to the default,
  // which succeeds.
  send.mockResolvedValueOnce({ ossKey: 'a.jpg', fileUrl: '/a' }).mockRejectedValueOnce(new Error('network'))
  const { choose, upload, room, keys } = field(['a.jpg', 'b.jpg', 'c.jpg'])
  await choose('album')
  // Those still waiting take up room, too: of 5 places a has one, and b and c hold two, which
  // leaves 2.
  expect([keys(), room.value, told()]).toEqual([['a.jpg'], 2, '上传失败，请重试'])

  // `retry` sends b again and then c, while `giveUp` drops b and goes on with c.
  await upload[way]()
  expect([keys(), told()]).toEqual([arrived, '上传成功'])
})

test('a photo stands there, on its way, while it is still made smaller', async () => {
  const { choose, upload, keys } = field(['a.jpg'])
  let makeSmaller!: (made: object) => void
  // Holds the compression open until `makeSmaller` is called, so the state in between can be
  // looked at.
  vi.mocked(compressImage).mockReturnValueOnce(new Promise(resolve => (makeSmaller = resolve as never)))
  const chosen = choose('album')
  await vi.waitFor(() => expect([upload.queue.value.length, upload.isBusy.value]).toEqual([1, true]))
  makeSmaller({ path: 'small', afterSize: 9e5 })
  await chosen
  expect([keys(), upload.isBusy.value]).toEqual([['a.jpg'], false])
})

test('photos beyond the room for them are left out, and the user is told', async () => {
  const { choose, keys } = field(['a.jpg', 'b.jpg', 'c.jpg'], { maxCount: 2 })
  await choose('album')
  expect(keys()).toEqual(['a.jpg', 'b.jpg'])
  expect(useGlobalMessageStore().message?.parts).toEqual([{ text: '最多只能上传2张图片，有1张没有添加' }])
})

test('an upload without a key is a failure', async () => {
  // A key of blanks alone counts as none, even though the upload itself succeeded and gave an
  // address.
  send.mockResolvedValue({ ossKey: ' ', fileUrl: '/a' })
  const { choose, keys } = field(['a.jpg'])
  await choose('album')
  expect([keys(), told()]).toEqual([[], '上传失败：未获取到 ossKey'])
})

test('a field that is gone sends no more and tells nothing', async () => {
  const { choose, scope, keys } = field(['a.jpg', 'b.jpg'])
  send.mockImplementation(async () => {
    // The field goes away while a is being sent: its answer comes too late to be listed, and b is
    // never sent, hence the single call.
    scope.stop()
    return { ossKey: 'a', fileUrl: '/a' }
  })
  await choose('album')
  expect([keys(), told(), send.mock.calls.length]).toEqual([[], undefined, 1])
})
