import { setClipboard } from '@/kit/abilities/device'
import { useGlobalMessageStore } from '@/store/global-message'

/** A template is printed and stamped, which is done away from the app. */
export async function copyDownloadLink(address: string) {
  const news = await setClipboard(address).then(
    () => '下载链接已复制，请到浏览器中打开下载。',
    () => '下载链接复制失败',
  )
  useGlobalMessageStore().notify(news)
}
