// What layouts are made of, in the canvas's pixels.
import type { Role } from './rows'

export interface Point {
  x: number
  y: number
}

export interface Size {
  width: number
  height: number
}

/** The edges of the drawing area: left, top, right, bottom. */
interface Plot {
  l: number
  t: number
  r: number
  b: number
}

export interface Label extends Point {
  text: string
}

export interface Bar extends Point {
  w: number
  h: number
  color: string
  /** Where it grows to: that end is rounded. */
  direction: 'up' | 'right' | 'left'
  isFaint?: boolean
}

/** A mark on the axis of values. `pos` runs from 0 to 1. */
export interface Tick {
  pos: number
  text: string
}

export interface LinePoint extends Point {
  role: Role
}

export interface Line {
  color: string
  /** Unbroken stretches of finished periods. */
  runs: LinePoint[][]
  /** Drawn dashed: the way to each period that hasn't ended. */
  tail: [from: Point, to: Point][]
  points: LinePoint[]
  isFilled: boolean
}

/** A chart with one slot for each row: of bars, of lines, or a waterfall. */
export interface CartesianLayout extends Size {
  horizontal: boolean
  plot: Plot
  slot: number
  /** Of the rows; `pos` is the middle of the slot. */
  labels: { text: string; pos: number }[]
  hasTurnedLabels?: boolean
  ticks: Tick[]
  /** Of a line that has its own scale. */
  rightAxis?: { ticks: Tick[]; unit?: string }
  avg?: Tick
  bars: Bar[]
  barLabels?: Label[]
  lines?: Line[]
  capsules?: (Label & { color: string; width: number })[]
  legend?: { label: string; color: string }[]
}

export const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)

/** Divides the stretch between two edges among the rows. */
export function slotsBetween(start: number, end: number, texts: string[]) {
  const slot = (end - start) / texts.length
  return { slot, labels: texts.map((text, index) => ({ text, pos: start + slot * (index + 0.5) })) }
}
