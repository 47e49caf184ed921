import { setClipboard } from '@/kit/device'
import { showToast } from '@/kit/feedback'

/** The browser copies in silence, so the user is told. */
export const copyToClipboard = (text: string) =>
  setClipboard(text).then(
    () => showToast('内容已复制'),
    () => showToast('复制失败'),
  )
