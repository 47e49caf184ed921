/*
 * Draws the segments as one string, so that a row shows every cut.
 */
import { expect, it } from 'vitest'
import { splitHighlightSegments } from './highlight'

/** Matches in brackets, segments apart. */
const drawn = (text: string | undefined, keyword: string) =>
  splitHighlightSegments(text, keyword)
    .map(segment => (segment.highlight ? `[${segment.text}]` : segment.text))
    .join('|')

// Matches side by side stay separate, "." is plain text, and "aaa" holds "aa" once because matches
// don't overlap.
it.each([
  ['aXbXc', 'X', 'a|[X]|b|[X]|c'],
  ['XXa', ' X ', '[X]|[X]|a'],
  ['aaa', 'aa', '[aa]|a'],
  ['a.b', '.', 'a|[.]|b'],
  ['aXb', '  ', 'aXb'],
  ['aXb', 'y', 'aXb'],
  [undefined, 'X', ''],
])('%s searched for "%s" gives %s', (text, keyword, expected) => {
  expect(drawn(text, keyword)).toBe(expected)
})
