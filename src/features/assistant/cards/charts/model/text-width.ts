// Estimates, so that a layout needs no canvas.

export const TEXT_SIZE = 10

/**
 * Characters above code 255 count as full width and the rest as 0.6 of it, so "ab中" at size 10 is
 * 22 wide.
 */
export const estimateTextWidth = (text: string, size = TEXT_SIZE) =>
  [...text].reduce((width, character) => width + (character.charCodeAt(0) > 255 ? size : size * 0.6), 0)

export const widestOf = (texts: string[]) => Math.max(0, ...texts.map(text => estimateTextWidth(text)))

function fittingStart(text: string, width: number) {
  let start = ''
  for (const character of text) {
    if (estimateTextWidth(start + character) > width) break
    start += character
  }
  return start
}

export const truncateToWidth = (text: string, width: number) =>
  estimateTextWidth(text) <= width ? text : `${fittingStart(text, width - estimateTextWidth('…'))}…`

/** Into one line or two. */
export function wrapToWidth(text: string, width: number) {
  // The second line takes what the first could not hold and ends in an ellipsis if that is still
  // too long. An empty line is dropped.
  const first = fittingStart(text, width)
  return [first, truncateToWidth(text.slice(first.length), width)].filter(Boolean)
}
