import type { PosterElement, PosterText, PosterView } from './types'

/** How wide these words are in the type of this element. */
export type Measure = (words: string, element: PosterText) => number

/** An element with its size, and its place within its parent. */
export interface Placed {
  element: PosterElement
  x: number
  y: number
  width: number
  height: number
  /** Of a text: each with the start of its baseline. */
  lines: { words: string; x: number; y: number }[]
  children: Placed[]
}

/** A word or number stays whole unless it is very long, and no line begins with a closing mark. */
const UNBREAKABLE = /(?:[\w.]{1,12}|.)[，。、）)]?/gsu
/** How far the baseline lies below the middle of a line, by the size of the type. */
const BASELINE = 0.36

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)

function wrap(element: PosterText, room: number, measure: Measure) {
  const fits = (words: string) => measure(words.trimEnd(), element) <= room
  const lines: string[] = []
  let line = ''
  for (const piece of element.text.match(UNBREAKABLE) ?? []) {
    if (line && !fits(line + piece)) {
      if (lines.length + 1 === element.maxLines) {
        const kept = [...line]
        while (kept.length && !fits(`${kept.join('')}…`)) kept.pop()
        return [...lines, `${kept.join('')}…`]
      }
      lines.push(line.trimEnd())
      line = ''
    }
    line += piece
  }
  return [...lines, line]
}

/** What stands within an element's padding: as wide as `room`, or with `hugs` only as wide as it needs. */
type Content = Pick<Placed, 'width' | 'height'> & Partial<Pick<Placed, 'lines' | 'children'>>

function setText(element: PosterText, room: number, hugs: boolean, measure: Measure): Content {
  const { size, lineHeight = Math.round(size * 1.4), isCentred } = element
  const wrapped = wrap(element, room, measure)
  const width = hugs ? Math.max(...wrapped.map(words => measure(words, element))) : room
  const lines = wrapped.map((words, index) => ({
    words,
    x: isCentred ? (width - measure(words, element)) / 2 : 0,
    y: (index + 0.5) * lineHeight + size * BASELINE,
  }))
  return { width, height: lines.length * lineHeight, lines }
}

const elementsOf = (view: PosterView) => view.views.filter(element => !!element)
const flowOf = (view: PosterView) => elementsOf(view).filter(({ at }) => !at)

function setColumn(view: PosterView, room: number, hugs: boolean, measure: Measure): Content {
  const { gap = 0, align } = view
  const children = flowOf(view).map(element => layOut(element, room, measure, hugs || align === 'center'))
  const width = hugs ? Math.max(0, ...children.map(child => child.width)) : room
  let y = 0
  for (const child of children) {
    Object.assign(child, { x: align === 'center' ? (width - child.width) / 2 : 0, y })
    y += child.height + gap
  }
  return { width, height: Math.max(0, y - gap), children }
}

function setRow(view: PosterView, room: number, hugs: boolean, measure: Measure): Content {
  const { gap = 0, align } = view
  const flow = flowOf(view)
  const fixed = flow.map(element => (element.grows ? undefined : layOut(element, room, measure, true)))
  const rest = room - sum(fixed.map(child => child?.width ?? 0)) - gap * (flow.length - 1)
  const share = rest / flow.filter(({ grows }) => grows).length
  const children = flow.map((element, index) => fixed[index] ?? layOut(element, share, measure))

  /** How far below a child's top the line lies on which the row aligns its children. */
  const level = ({ height, lines }: Placed) =>
    align === 'center' ? height / 2 : align === 'baseline' ? (lines[0]?.y ?? height) : 0
  const lowest = Math.max(0, ...children.map(level))
  let x = 0
  for (const child of children) {
    Object.assign(child, { x, y: lowest - level(child) })
    x += child.width + gap
  }
  const height = Math.max(0, ...children.map(child => child.y + child.height))
  return { width: hugs ? x - gap : room, height, children }
}

/** As a column of rows, each with as many elements as fit. */
function setLines(view: PosterView, room: number, hugs: boolean, measure: Measure): Content {
  const { gap = 0, align } = view
  const lines: PosterView[] = []
  let left = -Infinity
  for (const element of flowOf(view)) {
    const { width } = layOut(element, room, measure, true)
    if (width > left) {
      lines.push({ type: 'view', isRow: true, gap, align, views: [] })
      left = room
    }
    lines.at(-1)!.views.push(element)
    left -= width + gap
  }
  return setColumn({ type: 'view', gap, views: lines }, room, hugs, measure)
}

function setContent(element: PosterElement, room: number, hugs: boolean, measure: Measure): Content {
  if (element.type === 'text') return setText(element, room, hugs, measure)
  if (element.type !== 'view') return { width: room, height: room }
  const set = element.wraps ? setLines : element.isRow ? setRow : setColumn
  return set(element, room, hugs, measure)
}

function pin(element: PosterElement, parent: Pick<Placed, 'width' | 'height'>, measure: Measure): Placed {
  const child = layOut(element, parent.width, measure, true)
  const place = (free: number, start?: number, end?: number) => start ?? free - (end ?? free / 2)
  const { top, right, bottom, left } = element.at ?? {}
  return {
    ...child,
    x: place(parent.width - child.width, left, right),
    y: place(parent.height - child.height, top, bottom),
  }
}

/** Gives an element and all within it their sizes and places. Each is as high as its content needs. */
export function layOut(element: PosterElement, room: number, measure: Measure, hugs = false): Placed {
  const { padding = 0 } = element
  const [above, beside] = typeof padding === 'number' ? [padding, padding] : padding
  const content = setContent(element, (element.width ?? room) - 2 * beside, hugs && !element.width, measure)
  const size = { width: content.width + 2 * beside, height: element.height ?? content.height + 2 * above }
  const inset = <Part extends { x: number; y: number }>(parts: Part[] = []) =>
    parts.map(part => ({ ...part, x: part.x + beside, y: part.y + above }))
  const pinned = element.type === 'view' ? elementsOf(element).filter(({ at }) => at) : []
  return {
    element,
    x: 0,
    y: 0,
    ...size,
    lines: inset(content.lines),
    children: [...inset(content.children), ...pinned.map(child => pin(child, size, measure))],
  }
}
