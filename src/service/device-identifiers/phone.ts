import { storage } from '@/kit/storage'
import { getSystemInfo, type SystemInfo } from '@/kit/system'

let system: SystemInfo | undefined
/** Measured once, since every request asks for it. */
export const phone = () => (system ??= getSystemInfo())
export const isIos = () => phone().platform === 'ios'

/** Requests go on when the phone has no room left. */
export function remember(key: string, value: unknown, what: string) {
  if (storage.get(key) === value) return
  try {
    storage.set(key, value)
  } catch (error) {
    console.error(`${what} 写入本地存储失败:`, error)
  }
}
