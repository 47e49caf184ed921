/*
 * Pins which pairs count as a point and which a route line drops.
 */
import { expect, test } from 'vitest'
import { parseRoutePolyline, toValidCoordinate } from './coordinates'

test.each([
  ['', '120.3'],
  ['31.5', '  '],
  [null, 120.3],
  [0, '0'],
  [91, 120],
  [31, -181],
  ['北', 120],
])('%j, %j is no point', (latitude, longitude) => {
  expect(toValidCoordinate(latitude, longitude)).toBeUndefined()
})

test('a line keeps its readable points, the equator among them', () => {
  // Empty, half-empty and three-part entries drop out; "121,0" stays, as only 0/0 is refused.
  expect(parseRoutePolyline('120.3,31.5;;,31;121,0;1,2,3')).toEqual([
    { longitude: 120.3, latitude: 31.5 },
    { longitude: 121, latitude: 0 },
  ])
})
