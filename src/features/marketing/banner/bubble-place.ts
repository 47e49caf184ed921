type Box = Pick<DOMRect, 'top' | 'right' | 'bottom'>

/** In px. */
const ROOM_NEEDED = 150
const GAP = 8

/** Where on its page a bubble stands that ends with its mark: below it, or above when there is no room. */
export function placeBubble(mark: Box, page: Box) {
  const isAbove = page.bottom - mark.bottom < ROOM_NEEDED
  const edge = isAbove
    ? { bottom: `${page.bottom - mark.top + GAP}px` }
    : { top: `${mark.bottom - page.top + GAP}px` }
  return { isAbove, style: { ...edge, right: `${page.right - mark.right}px` } }
}
