/*
 * Covers the three helpers for a fence's radius: what may be typed, how a stored value is shown,
 * and how far the map zooms out.
 */
import { expect, test } from 'vitest'
import { formatRadius, isValidRadius, zoomForRadius } from './radius'

test('a radius is above 0 and at most 100, with up to three decimals', () => {
  const good = ['0.005', '1', '12.5', '99.999', '100.000']
  const bad = ['', '0', '0.000', '0.0005', '00.5', '.5', '5.', '100.001', ' 1', '-1']
  expect([...good, ...bad].filter(isValidRadius)).toEqual(good)
})

test('a stored radius is whole, or has three decimals', () => {
  expect([1.5, '2.0', 0.05, null].map(formatRadius)).toEqual(['1.500', '2', '0.050', ''])
})

test('the map steps back as the circle grows', () => {
  // Each limit belongs to its own step: 0.5 still gives 15, while 0.501 moves on to 14. Empty text
  // counts as 0 and gets the closest zoom; 501 is past the last limit and falls back to 4.
  expect(['', '0.5', '0.501', '60', '150', '501'].map(zoomForRadius)).toEqual([15, 15, 14, 7, 6, 4])
})
