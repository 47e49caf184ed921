/*
 * Feeds addresses and bare keys to `getUrlObjectKey`, pinning that origin, query, fragment and a
 * leading slash go.
 */
import { expect, it } from 'vitest'
import { getUrlObjectKey } from './object-key'

it.each([
  ['https://files.example.com/a/b.png?sign=x/y', 'a/b.png'],
  ['https://files.example.com/身份证/正面.png#1', '身份证/正面.png'],
  ['/a/b.png', 'a/b.png'],
  ['a/b.png', 'a/b.png'],
  ['https://files.example.com', ''],
  [undefined, ''],
])('%s is kept as "%s"', (address, key) => {
  expect(getUrlObjectKey(address)).toBe(key)
})
