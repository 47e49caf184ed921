import { expect, onTestFinished, test, vi } from 'vitest'
import { createApp } from 'vue'
import { saveImageToAlbum } from '../download'
import QzQPreviewImage from './QzQPreviewImage.vue'

vi.mock('../download', () => ({ saveImageToAlbum: vi.fn() }))

test('a start beyond the end shows the last picture, and a long press saves that one', async () => {
  const host = document.createElement('div')
  const app = createApp(QzQPreviewImage)
  onTestFinished(() => app.unmount())
  const viewer = app.mount(host) as InstanceType<typeof QzQPreviewImage>

  await viewer.previewImage({ images: ['a.png', 'b.png', 'c.png'], startPosition: 7 })
  await expect.poll(() => host.textContent).toContain('3 / 3')

  host.querySelector('.viewer')!.dispatchEvent(new Event('contextmenu'))
  await expect.poll(() => host.textContent).toContain('保存图片')
  host.querySelector<HTMLElement>('[role=menuitem]')!.click()
  expect(saveImageToAlbum).toHaveBeenCalledWith('c.png')
})
