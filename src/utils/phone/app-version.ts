/*
 * Reads the app's version from the system information, with a fixed answer when that fails.
 */
import { getSystemInfo } from '@/kit/system'

/** What the user has installed. */
export function getAppVersionInfo(): { platform: 'app' | 'unknown'; version: string; versionCode: string } {
  // A failed read is logged, not thrown on.
  try {
    return { platform: 'app', version: getSystemInfo().appVersion, versionCode: '' }
  } catch (error) {
    console.warn('获取版本号失败', error)
    return { platform: 'unknown', version: '1.0.0', versionCode: '' }
  }
}
