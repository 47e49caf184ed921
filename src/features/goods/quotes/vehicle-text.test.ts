/*
 * Checks that a type code and a length in millimetres become words and metres, and that unreadable
 * text survives.
 */
import { expect, test } from 'vitest'
import { formatVehicleTypeLength } from './vehicle-text'

test.each([
  ['13/17500', '面包车/17.50米'],
  ['自卸车/9600', '自卸车/9.60米'],
  ['13/abc', '面包车/abc'],
  ['13/', '面包车/'],
  ['高栏 13米', '高栏 13米'],
  [undefined, ''],
])('%s reads "%s"', (text, read) => {
  expect(formatVehicleTypeLength(text, [{ dictValue: '13', valueName: '面包车' }])).toBe(read)
})
