/*
 * Checks the scale bar's label and width, among others at 60°, where a pixel covers half the
 * metres it does at the equator.
 */
import { expect, test } from 'vitest'
import { scaleBar } from './scale'

test.each([
  [0, 15, '200 m', 42],
  [60, 15, '100 m', 42],
  [0, 10, '5 km', 33],
])('at latitude %d and zoom %d the bar shows %s', (latitude, zoom, label, width) => {
  expect(scaleBar(latitude, zoom)).toEqual({ label, width: expect.closeTo(width, 0) })
})
