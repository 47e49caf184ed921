import { getSystemInfo } from '@/kit/system'
import { getStatusBarHeight } from './safe-area'

/** In px, like everything here. */
const TITLE_BAR_HEIGHT = 44
const PAD_MIN_WIDTH = 768

/** Unused so far: the kit draws the title bars. */
export const getNavBarHeight = () => getStatusBarHeight() + TITLE_BAR_HEIGHT

export function isPadDevice(): boolean {
  try {
    const { deviceType, model, windowWidth, screenWidth } = getSystemInfo()
    return (
      deviceType === 'pad' ||
      /ipad|tablet/i.test(model) ||
      Math.max(windowWidth, screenWidth) >= PAD_MIN_WIDTH
    )
  } catch {
    return false
  }
}
