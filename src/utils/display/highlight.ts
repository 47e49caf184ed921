export interface HighlightSegment {
  text: string
  highlight: boolean
}

/** Cuts a text at every occurrence of the searched word, so that a list can colour the matches. */
export function splitHighlightSegments(
  text: string | null | undefined,
  keyword: string | null | undefined,
): HighlightSegment[] {
  const whole = text ?? ''
  const word = keyword?.trim()
  if (!word || !whole.includes(word)) return [{ text: whole, highlight: false }]
  return whole
    .split(word)
    .flatMap((piece, index) => [
      ...(index ? [{ text: word, highlight: true }] : []),
      { text: piece, highlight: false },
    ])
    .filter(segment => segment.text)
}
