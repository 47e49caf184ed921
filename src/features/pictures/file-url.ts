import { getFileUrl } from '@/api/pictures/storage'
import { asText } from '@/utils/text'

/** Where a stored file can be viewed for a while. */
export async function resolveFileUrl(key: string, businessType?: string) {
  if (!key) throw new Error('缺少文件地址')
  const { model } = await getFileUrl({ url: key, businessType })
  const address = asText(typeof model === 'string' ? model : model?.url)
  if (!address) throw new Error('获取文件访问地址失败')
  return address
}
