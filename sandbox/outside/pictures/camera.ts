/*
 * Draws the white overlays of a camera page: a frame with a side-dependent dashed shape, and the
 * shutter button.
 */
import { box, circle, colour, fill, svg } from './look'
import type { Drawing } from './look'

/** White guides over the camera's picture, to line up an ID card by. */
export const cameraGuide =
  (side: 'front' | 'back'): Drawing =>
  () => {
    const dashed = 'stroke="#FFF" stroke-width="3" stroke-dasharray="10 8" opacity=".8"'
    const inside = side === 'front' ? box(440, 90, 150, 190, 16, dashed) : circle(120, 110, 60, dashed)
    // The lines run 3 px inside the edges, half their stroke of 6, so that none of it is cut off.
    const corners =
      'M3 63V27A24 24 0 0 1 27 3H63M597 3h36a24 24 0 0 1 24 24V63M657 353v36a24 24 0 0 1-24 24H597M63 413H27A24 24 0 0 1 3 389V353'
    return svg(
      660,
      416,
      `<path d="${corners}" stroke="#FFF" stroke-width="6" stroke-linecap="round"/>${inside}`,
    )
  }

export const shutter: Drawing = () =>
  svg(144, 144, circle(72, 72, 68, 'stroke="#FFF" stroke-width="6"') + circle(72, 72, 54, fill(colour.white)))
