/*
 * Sets the canvas state that a text, a fill or a stroke needs, then paints. A shape takes two
 * steps: trace starts a new path, and fill or stroke paints whatever path is current, so one trace
 * can serve both. Canvas state outlasts a call, which is why the helpers set their styles anew.
 */
import type { Pen } from '@/kit/screen/canvas'
import { chartPalette } from '../model/palette'
import type { Point } from '../model/shapes'
import { TEXT_SIZE } from '../model/text-width'

interface TextStyle {
  align?: CanvasTextAlign
  color?: string
  size?: number
  /** A white edge, so that it reads over a bar. */
  hasHalo?: boolean
}

/** Centred vertically on its point. */
export function write(pen: Pen, text: string, { x, y }: Point, style: TextStyle = {}) {
  const { align = 'left', color = chartPalette.axis, size = TEXT_SIZE } = style
  Object.assign(pen, {
    font: `${size}px sans-serif`,
    textBaseline: 'middle',
    textAlign: align,
    fillStyle: color,
  })
  if (style.hasHalo) {
    // A dashed stroke before this would otherwise leave its gaps in the halo.
    pen.setLineDash([])
    Object.assign(pen, { strokeStyle: chartPalette.ground, lineWidth: 3 }).strokeText(text, x, y)
  }
  pen.fillText(text, x, y)
}

export function trace(pen: Pen, points: Point[]) {
  pen.beginPath()
  // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
  for (const { x, y } of points) pen.lineTo(x, y)
}

export function fill(pen: Pen, color: string, opacity = 1) {
  Object.assign(pen, { fillStyle: color, globalAlpha: opacity })
  pen.fill()
  // Text and strokes don't set an opacity, so a faint fill would make them faint too.
  pen.globalAlpha = 1
}

export function stroke(pen: Pen, color: string, { width = 1, isDashed = false } = {}) {
  Object.assign(pen, {
    strokeStyle: color,
    lineWidth: width,
    lineJoin: 'round',
    lineCap: isDashed ? 'butt' : 'round',
  })
  pen.setLineDash(isDashed ? [4, 4] : [])
  pen.stroke()
}
