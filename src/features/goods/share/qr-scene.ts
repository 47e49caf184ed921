import { splitAddress } from '@/kit/pages'

/**
 * What a mini-program's code carries: "a=1&b=2", percent-encoded as a whole. Empty when it can't be read. The app only
 * draws such codes: this is their other end.
 */
export function parseQrScene(scene: string): Record<string, string> {
  try {
    const { query } = splitAddress(`?${decodeURIComponent(scene)}`)
    return Object.fromEntries(Object.entries(query).filter(([key, value]) => key && value))
  } catch (error) {
    console.error('解析二维码场景值失败:', error)
    return {}
  }
}
