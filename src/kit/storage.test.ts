/*
 * Pins down what storage promises: each JSON value comes back with its type, a missing key differs
 * from an empty one, and a full or blocked browser storage falls back to memory. The failures are
 * made by spies on localStorage, which are taken off after each test so that the next one starts
 * with a working storage.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { onStorageChange, readRecord, storage } from './storage'

afterEach(() => vi.restoreAllMocks())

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
  // This changes the parsed copy only; the text under the key stays as it was.
  storage.get<{ list: number[] }>('key')!.list.push(2)
  expect(storage.get('key')).toEqual({ list: [1] })
})

test('a record may stand there as its text; anything else is none', () => {
  // set encodes the string once more, so readRecord has to parse twice: first to the text, then to
  // the record.
  storage.set('key', '{"channel":"vivo"}')
  expect(readRecord('key')).toEqual({ channel: 'vivo' })
  storage.set('key', 'vivo')
  expect(readRecord('key')).toBeUndefined()
})

const refuse = () => {
  throw new Error('refused')
}

test.each([
  ['full', () => vi.spyOn(localStorage, 'setItem').mockImplementation(refuse)],
  ['blocked', () => vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(refuse)],
])('a %s storage serves from memory, and says that it does', (_, spoil) => {
  const spoilt = spoil()
  expect(storage.set('late', { a: 1 })).toBe(false)
  expect([storage.get('late'), storage.has('late')]).toEqual([{ a: 1 }, true])
  expect(storage.keys()).toContain('late')
  storage.remove('late')
  expect(storage.has('late')).toBe(false)

  storage.set('late', 2)
  spoilt.mockRestore()
  // The first write that succeeds drops the 2 held in memory, which would otherwise hide the 3.
  expect([storage.set('late', 3), storage.get('late')]).toEqual([true, 3])
  storage.remove('late')
})

test('a value that could not be replaced is gone for the next start; another tab’s is newer than the memory', () => {
  storage.set('login', 'first')
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(refuse)
  storage.set('login', 'second')
  full.mockRestore()
  expect(localStorage.getItem('login')).toBeNull()

  const heard: unknown[] = []
  onStorageChange(() => heard.push(storage.get('login')))
  // A browser sends no storage event to the window that wrote, so the test dispatches one itself.
  localStorage.setItem('login', '"third"')
  window.dispatchEvent(new StorageEvent('storage', { key: 'login', newValue: '"third"' }))
  expect(heard).toEqual(['third'])
})
