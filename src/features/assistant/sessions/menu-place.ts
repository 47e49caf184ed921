import { rpx } from '@/kit/system'

/** In px from the page's top left corner. */
export interface Point {
  x: number
  y: number
}

/** In layout units. */
const MENU = { width: 246, height: 272, margin: 8, overlap: 20 }

/** Below its anchor, or above where there is no room, and never beyond the page. */
export function placeMenu({ x, y }: Point, page: { width: number; height: number }) {
  const width = rpx(MENU.width)
  const height = rpx(MENU.height)
  const margin = rpx(MENU.margin)
  const below = y - rpx(MENU.overlap)
  const top = below + height <= page.height - margin ? below : y - height - margin
  const left = Math.min(x - width / 2, page.width - width - margin)
  return { left: `${Math.max(margin, left)}px`, top: `${Math.max(margin, top)}px`, width: `${width}px` }
}
