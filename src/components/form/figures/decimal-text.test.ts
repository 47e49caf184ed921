/*
 * Checks how a pad's keys build up a number's text, and what that text means once the user is
 * done.
 */
import { expect, test } from 'vitest'
import { pressKey, readPad } from './decimal-text'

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

// The keys are fed in one by one from an empty text. For ".00" that gives "0.", then "0.0", which
// a digit could still raise; "0.00" could not be raised any more, so the last key is refused.
test.each([
  ['0', ''],
  ['.00', '0.0'],
  ['.05', '0.05'],
  ['100', '100'],
])('where a zero is refused, the keys %j give %j', (keys, text) => {
  const limits = { max: 999, decimals: 2, refusesZero: true }
  expect([...keys].reduce((typed, key) => pressKey(typed, key, limits), '')).toBe(text)
})

test.each([
  ['12.', '12'],
  ['0.', ''],
  ['0', '0'],
  ['0.5', '0.5'],
])('%j on a pad means %j', (text, number) => {
  expect(readPad(text)).toBe(number)
})
