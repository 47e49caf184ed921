import type { MapAnchor } from '@/kit/map'

export interface MapMarker extends MapAnchor {
  /** Stands above the point: white on `color`, or without one on a white card. */
  label?: string
  color?: string
  /** Written on the pin. */
  number?: number | string
  /** For those who can't see it, where it has no label. */
  name?: string
  /** Takes the pin's place. `anchor`: which part of its width and height lies on the point; the foot by default. */
  icon?: { url: string; width: number; height: number; anchor?: [x: number, y: number] }
  /** Turns the icon around its anchor, in degrees from north, clockwise. */
  rotation?: number
}
