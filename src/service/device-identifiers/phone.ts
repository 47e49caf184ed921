import { storage } from '@/kit/storage'
import { getSystemInfo, type SystemInfo } from '@/kit/system'

let system: SystemInfo | undefined
/** Measured once, since every request asks for it. */
export const phone = () => (system ??= getSystemInfo())
export const isIos = () => phone().platform === 'ios'

/** Every request comes by here, so only a change is written. */
export function remember(key: string, value: unknown) {
  if (storage.get(key) !== value) storage.set(key, value)
}
