import { setClipboard } from '@/kit/abilities/device'
import { toast } from '@/kit/toast'

/** The browser copies in silence, so the user is told. */
export const copyToClipboard = (text: string, copiedText = '内容已复制') =>
  setClipboard(text).then(
    () => toast.show(copiedText),
    () => toast.show('复制失败'),
  )
