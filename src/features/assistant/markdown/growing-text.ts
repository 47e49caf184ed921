import { renderBlocks } from './blocks'

export interface DrawnText {
  /** Pieces of HTML that stay as they are. The same list, until another joins them. */
  settled: readonly string[]
  open: string
}

/** Gives the function that turns one reply into HTML. Of a text that has grown it reads only the unfinished end. */
export function growingText(sanitize: (html: string) => string) {
  let settled: readonly string[] = []
  let settledText = ''

  return function draw(given: string): DrawnText {
    const text = given.replace(/\r\n?/g, '\n')
    if (!text.startsWith(settledText)) [settled, settledText] = [[], '']
    let blocks = renderBlocks(text.slice(settledText.length))
    if (blocks.hasReferences && settledText) {
      ;[settled, settledText] = [[], '']
      blocks = renderBlocks(text)
    }
    if (blocks.settled) settled = [...settled, sanitize(blocks.settled)]
    settledText = text.slice(0, text.length - blocks.rest.length)
    return { settled, open: sanitize(blocks.open) }
  }
}
