/*
 * Checks where the bubble flips: 640 - 490 leaves the 150 px needed below; one less puts it above,
 * at 640 - 473 + 8 = 175.
 */
import { expect, test } from 'vitest'
import { placeBubble } from './bubble-place'

test.each([
  [490, { top: '498px', right: '20px' }],
  [491, { bottom: '175px', right: '20px' }],
])('a mark that ends at %i px of 640', (bottom, style) => {
  const page = { top: 0, right: 600, bottom: 640 }
  expect(placeBubble({ top: bottom - 18, right: 580, bottom }, page).style).toEqual(style)
})
