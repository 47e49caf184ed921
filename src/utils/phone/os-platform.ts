import { getSystemInfo, type Platform } from '@/kit/system'

export function getOsPlatform(): Platform | 'unknown' {
  try {
    return getSystemInfo().platform
  } catch {
    return 'unknown'
  }
}

export const isIOS = () => getOsPlatform() === 'ios'
export const isAndroid = () => getOsPlatform() === 'android'

let iPhone17Pro: boolean | undefined

/** Its camera island needs more room at the top. Unused so far: browsers tell their insets. */
export const isIPhone17Pro = () => (iPhone17Pro ??= readsIPhone17Pro())

function readsIPhone17Pro() {
  try {
    const { model } = getSystemInfo()
    return /iPhone\s*17\s*Pro(?!\s*Max)/i.test(model) || /^iPhone18,1$/i.test(model.replace(/\s/g, ''))
  } catch {
    return false
  }
}
