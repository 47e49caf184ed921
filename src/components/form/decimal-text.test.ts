/*
 * Checks a number's text under a limit of size and decimals, both for one more key and for a whole
 * text at once.
 */
import { expect, test } from 'vitest'
import { limitDecimal, pressKey } from './decimal-text'

// A refused key gives back the old text: 10 and 1 would make 101, which is over 100. At 100 the
// point is refused too, as no decimal could follow it.
test.each([
  ['0', '5', 2, '5'],
  ['0', '0', 2, '0'],
  ['', '.', 2, '0.'],
  ['1.2', '.', 2, '1.2'],
  ['1.25', '0', 2, '1.25'],
  ['7', '.', 0, '7'],
  ['10', '0', 2, '100'],
  ['10', '1', 2, '10'],
  ['100', '.', 2, '100'],
  ['1.', 'Backspace', 2, '1'],
  ['1', 'F5', 2, '1'],
])('%j and the key %j, with %i decimals up to 100, make %j', (text, key, decimals, next) => {
  expect(pressKey(text, key, { max: 100, decimals })).toBe(next)
})

test.each([
  ['1200.567', 2, '1200.56'],
  ['12,5', 2, '12,5'],
  ['12.5', 0, '12'],
  ['007', 2, '7'],
])('the pasted %j with %i decimals reads %j', (typed, decimals, text) => {
  expect(limitDecimal(typed, { max: 9999, decimals })).toBe(text)
})

test.each([
  ['0', ''],
  ['.00', '0.0'],
  ['.05', '0.05'],
  ['100', '100'],
])('where a zero is refused, the keys %j give %j', (keys, text) => {
  expect(limitDecimal(keys, { max: 999, decimals: 2, refusesZero: true })).toBe(text)
})
