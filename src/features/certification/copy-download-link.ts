import { setClipboard } from '@/kit/abilities/device'
import { useGlobalMessageStore } from '@/store/global-message'

/** A template is printed and stamped, which is done away from the app. */
export async function copyDownloadLink(address: string | Promise<string>) {
  const news = setClipboard(address).then(
    () => '下载链接已复制，请到浏览器中打开下载。',
    () => '下载链接复制失败',
  )
  // Whoever asks for an address tells why there is none.
  await address
  useGlobalMessageStore().notify(await news)
}
