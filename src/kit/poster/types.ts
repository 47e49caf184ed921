/** A colour, or a gradient of colours at their places from 0 to 1. */
export type Fill = string | { to: 'right' | 'bottom'; stops: [at: number, colour: string][] }

/** Lengths are the poster's own units: it looks the same on every phone. */
interface Frame {
  /** Without one: all of a column's width, or what it needs of a row's. */
  width?: number
  height?: number
  /** Takes the width that the others of its row leave. */
  grows?: boolean
  /** Out of the flow, at these distances from its parent's edges; centred between those that aren't named. */
  at?: { top?: number; right?: number; bottom?: number; left?: number }
  /** One for all sides, or for above and below, then for left and right. */
  padding?: number | [number, number]
  background?: Fill
  radius?: number
  shadow?: { colour: string; blur: number }
}

export interface PosterView extends Frame {
  type: 'view'
  /** What is empty or false isn't drawn. */
  views: (PosterElement | false | '' | undefined)[]
  isRow?: boolean
  /** Of a row: what doesn't fit begins a new line. */
  wraps?: boolean
  gap?: number
  /** Across the direction of the flow. */
  align?: 'center' | 'baseline'
}

export interface PosterText extends Frame {
  type: 'text'
  text: string
  size: number
  colour: string
  isBold?: boolean
  isCentred?: boolean
  lineHeight?: number
  /** What doesn't fit ends in "…". */
  maxLines?: number
}

export interface PosterImage extends Frame {
  type: 'image'
  src: string
  width: number
  height: number
}

/** Square, with its white margin. A badge may cover its middle. */
export interface PosterCode extends Frame {
  type: 'qrcode'
  text: string
  width: number
}

export type PosterElement = PosterView | PosterText | PosterImage | PosterCode
