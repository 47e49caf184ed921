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
