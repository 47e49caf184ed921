export type Pen = CanvasRenderingContext2D

/**
 * Wipes a canvas of the page and gives it a pixel for each of the screen's, so that it is sharp. The pen draws in the
 * page's pixels. Undefined where the phone has none to give.
 */
export function freshPen(canvas: HTMLCanvasElement): Pen | undefined {
  const pen = canvas.getContext('2d')
  if (!pen) return undefined
  const ratio = window.devicePixelRatio || 1
  canvas.width = Math.round(canvas.clientWidth * ratio)
  canvas.height = Math.round(canvas.clientHeight * ratio)
  pen.scale(ratio, ratio)
  return pen
}

/** As the pen's own `roundRect`, which is missing before iOS 16 and Firefox 112. */
export function traceRoundRect(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  radii: number | number[],
) {
  const most = Math.min(Math.abs(width), Math.abs(height)) / 2
  const radiusAt = (corner: number) => Math.min(most, typeof radii === 'number' ? radii : radii[corner])
  const right = x + width
  const bottom = y + height
  pen.moveTo(x + width / 2, y)
  pen.arcTo(right, y, right, bottom, radiusAt(1))
  pen.arcTo(right, bottom, x, bottom, radiusAt(2))
  pen.arcTo(x, bottom, x, y, radiusAt(3))
  pen.arcTo(x, y, right, y, radiusAt(0))
  pen.closePath()
}
