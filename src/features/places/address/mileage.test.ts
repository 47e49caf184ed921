/*
 * Pins down how stored metres become the text of a kilometre field, and which texts the line
 * mileage check lets through.
 */
import { expect, test } from 'vitest'
import { metresToKmText, validateLineMileage } from './mileage'

test('mileage changes its unit as a decimal does, and what is no number stays', () => {
  expect([12345, 1500, '1000', 0, null, 'abc'].map(metresToKmText)).toEqual([
    '12.345',
    '1.5',
    '1',
    '0',
    '',
    'abc',
  ])
})

test.each([
  ['0', true],
  ['99999.999', true],
  ['100000', false],
  ['.5', false],
  ['1.', false],
  ['1.2345', false],
  [' ', false],
])('a line of %j km is good: %s', (text, isGood) => {
  // The validator returns a complaint or undefined, so negating it gives true for a good text; a
  // lone blank is trimmed to nothing and fails because mileage is required by default.
  expect(!validateLineMileage(text)).toBe(isGood)
})
