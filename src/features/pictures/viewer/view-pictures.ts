import { showAtRoot } from '@/components/floating/ask-at-root'
import { topPage } from '@/kit/pages'
import { toast } from '@/kit/toast'

/** Shows pictures on the whole screen, until the user closes them or leaves the page. */
export async function viewPictures(urls: readonly string[], start = 0, { canSave = true } = {}) {
  const first = Math.max(0, Math.min(start, urls.length - 1))
  if (!urls[first]) return

  const page = topPage.value
  const viewer = await import('./PictureViewer.vue').catch(() => toast.show('图片预览加载失败，请重试'))
  if (viewer && page === topPage.value)
    void showAtRoot(viewer.default, { images: [...urls], start: first, canSave })
}
