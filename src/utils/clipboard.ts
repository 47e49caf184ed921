import { setClipboard } from '@/kit/abilities/device'
import { showToast } from '@/kit/feedback'

/** The browser copies in silence, so the user is told. */
export const copyToClipboard = (text: string, copiedText = '内容已复制') =>
  setClipboard(text).then(
    () => showToast(copiedText),
    () => showToast('复制失败'),
  )
