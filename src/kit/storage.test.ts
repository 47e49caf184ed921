import { expect, test } from 'vitest'
import { readRecord, storage } from './storage'

test.each([[true], ['true'], [1], ['1'], [''], [null], [{ a: [1] }], ['{"a":1}']])(
  '%j comes back as it was',
  value => {
    storage.set('key', value)
    expect(storage.get('key')).toStrictEqual(value)
    expect(storage.has('key')).toBe(true)
  },
)

test('a missing key is no empty value, and a read is a copy', () => {
  storage.remove('key')
  expect([storage.get('key'), storage.has('key')]).toEqual([undefined, false])
  storage.set('key', { list: [1] })
  storage.get<{ list: number[] }>('key')!.list.push(2)
  expect(storage.get('key')).toEqual({ list: [1] })
})

test('a record may stand there as its text; anything else is none', () => {
  storage.set('key', '{"channel":"vivo"}')
  expect(readRecord('key')).toEqual({ channel: 'vivo' })
  storage.set('key', 'vivo')
  expect(readRecord('key')).toBeUndefined()
})
